using Dunefall.Engine.Animation;
using Dunefall.Game.Motion.Props;

namespace Dunefall.Game.Expeditions.Homecoming;

/// <summary>An animal that comes home with the hero. Once it has been greeted, it trots to its stable and pulls its
/// cart there if it has one.</summary>
public sealed class AnimalGuest : Guest
{
    const float ArrivedMetres = 0.2f;
    const float TrotMetresPerSecond = 5;

    readonly SceneObject goal = new("Goal");

    public required Following animal;
    public required Transform stable;
    public Towed? cart;

    /// <summary>Name of the animation with the animal's call.</summary>
    public required string call;

    public override void Come(Vector3 from, Vector3 to, float speed)
    {
        who.SetActive(true);
        SceneManager.Active.Add(goal);
        animal.transform.Position = from;
        if (cart is not null)
        {
            cart.sceneObject.SetActive(true);
            cart.transform.Position = from + Vector3.UnitZ * cart.shaft;
            cart.puller = animal.transform;
        }
        Go(to, speed);
    }

    public override void Greet() => animal.Get<Animator>()!.CrossFade(call, 0.2f);

    public override void MoveIn()
    {
        cart?.home = stable;
        Go(stable.Position, TrotMetresPerSecond);
    }

    void Go(Vector3 to, float speed)
    {
        goal.transform.Position = to;
        animal.agent.speed = speed;
        animal.Follow(goal.transform, ArrivedMetres);
    }
}
