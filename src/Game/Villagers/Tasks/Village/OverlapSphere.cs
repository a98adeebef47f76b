using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Physics;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

/// <summary>Checks that there is an object near the villager. Remembers the first one that it finds, or the closest
/// one.</summary>
public sealed class OverlapSphere(VillagerMind me, float radius, LayerMask mask, string tag = "",
    bool findClosest = false) : Check
{
    readonly Collider[] near = new Collider[32];

    public Collider? FirstResult { get; private set; }

    public override bool IsTrue()
    {
        Collider? best = null;
        int count = PhysicsWorld.OverlapSphere(me.transform.Position, radius, near, mask);
        foreach (var collider in near.AsSpan(0, count))
            if ((tag == "" || collider.sceneObject.tag == tag)
                && (best is null || findClosest && Away(collider) < Away(best)))
                best = collider;
        FirstResult = best ?? FirstResult;
        return best is not null;
    }

    float Away(Collider one) => Vector3.DistanceSquared(one.ClosestPoint(me.transform.Position), me.transform.Position);
}
