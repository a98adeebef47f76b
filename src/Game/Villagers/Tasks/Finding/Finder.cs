using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Physics;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Finding;

/// <summary>Searches for a building or an object near a villager. It takes the first that fits, not the nearest, and
/// keeps it while the villager stays near enough.</summary>
public abstract class Finder<T>(VillagerMind me, float findRadius, LayerMask findMask) : TreeTask where T : Component
{
    readonly Collider[] result = new Collider[100];

    protected VillagerMind Me => me;
    protected abstract T? Known { get; set; }

    protected sealed override void Begin()
    {
        if (Known is { } kept && (kept.IsDestroyed || !me.IsWithin(kept.transform.Position, findRadius) || !Fits(kept)))
            Known = null;
        Known ??= Find(
            result.AsSpan(0, PhysicsWorld.OverlapSphere(me.transform.Position, findRadius, result, findMask)));
        if (Known is not { } found)
        {
            Fail();
            return;
        }
        Take(found);
        Succeed();
    }

    protected abstract bool Fits(T one);

    /// <summary>Remembers what the next tasks need to know about the place, such as the line of people in front of
    /// it.</summary>
    protected virtual void Take(T found) { }

    protected virtual T? Find(ReadOnlySpan<Collider> near)
    {
        foreach (var collider in near)
            if (collider.GetInParents<T>() is { } one && Fits(one))
                return one;
        return null;
    }
}
