using System.Numerics;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Motion.Props;

namespace Dunefall.Game.Expeditions.Homecoming;

/// <summary>Trots to its stable as soon as it has been greeted, and pulls a cart there if it has one.</summary>
public sealed class AnimalGuest : Guest
{
    const float Near = 0.2f;
    const float Trot = 5;

    readonly SceneObject goal = new("Goal");

    public required Following animal;
    public required Transform stable;
    public Towed? cart;

    /// <summary>The animator's name for what it has to say.</summary>
    public required string call;

    public override void Come(Vector3 from, Vector3 to, float speed)
    {
        who.SetActive(true);
        SceneManager.Active.Add(goal);
        animal.transform.Position = from;
        if (cart is not null)
        {
            cart.sceneObject.SetActive(true);
            (cart.transform.Position, cart.puller) = (from + Vector3.UnitZ * cart.shaft, animal.transform);
        }
        Go(to, speed);
    }

    public override void Greet() => animal.Get<Animator>()!.CrossFade(call, 0.2f);

    public override void MoveIn()
    {
        cart?.home = stable;
        Go(stable.Position, Trot);
    }

    void Go(Vector3 to, float speed)
    {
        goal.transform.Position = to;
        animal.agent.speed = speed;
        animal.Follow(goal.transform, Near);
    }
}
