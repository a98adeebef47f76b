using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Physics;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

/// <summary>Checks that there is an object near the villager.</summary>
public sealed class OverlapSphere(VillagerMind me, float radius, LayerMask mask, string tag = "",
    bool findClosest = false) : Check
{
    readonly Collider[] near = new Collider[32];

    /// <summary>The first object that is found near the villager, or the closest one; null if there is none.</summary>
    public Collider? FirstResult
    {
        get
        {
            Collider? best = null;
            int count = PhysicsWorld.OverlapSphere(me.transform.Position, radius, near, mask);
            foreach (var collider in near.AsSpan(0, count))
                if ((tag == "" || collider.sceneObject.tag == tag)
                    && (best is null || findClosest && Away(collider) < Away(best)))
                    best = collider;
            return best;
        }
    }

    public override bool IsTrue() => FirstResult is not null;

    float Away(Collider one) => Vector3.DistanceSquared(one.ClosestPoint(me.transform.Position), me.transform.Position);
}
