using Dunefall.Engine.Animation;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Figures;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// <summary>Moves the hero while the story leads him instead of the player.</summary>
public sealed class LedHero
{
    /// <summary>How many times as long as on a straight way the hero may take before he is put at his goal.</summary>
    const float Patience = 2;

    readonly GameplayAttributes attributes;
    readonly FreeHands hands;
    readonly NavigationAgent agent;
    readonly MovementEngine engine;

    public Transform Place { get; }
    public Animator Body { get; }

    public LedHero(PlayerRoot hero)
    {
        var parts = hero.GetInParents<IDiNode>()!;
        (Place, Body, attributes, hands) =
            (hero.transform, parts.Get<Animator>()!, parts.Get<GameplayAttributes>()!, new FreeHands(parts));
        (agent, engine) = (parts.Get<NavigationAgent>()!, parts.Get<MovementEngine>()!);
    }

    /// <summary>Makes the hero get off what he rides and put away what he holds.</summary>
    public void PutAllAway()
    {
        hands.Begin();
        attributes.AddTag(GameplayTag.CharacterInAction);
    }

    public void TakeUpAgain()
    {
        attributes.RemoveTag(GameplayTag.CharacterInAction);
        hands.End();
    }

    public void PutTo(Transform place) => (Place.Position, Place.EulerAngles) = (place.Position, place.EulerAngles);

    /// <summary>Walks the hero to a place. If something holds him up for too long, he is put there.</summary>
    public IEnumerator<Wait> Walk(Vector3 to, float speed)
    {
        engine.Stop();
        // With the engine on, gravity would keep pulling until the hero fell through the ground.
        engine.disable = true;
        agent.updatePosition = true;
        agent.speed = speed;
        agent.SetDestination(to);
        double latest = GameTime.time + Patience * (1 + Vector3.Distance(Place.Position, to) / speed);
        yield return Wait.Until(() => agent.IsReached() || GameTime.time > latest);
        Place.Position = to;
        engine.disable = agent.updatePosition = false;
    }
}
