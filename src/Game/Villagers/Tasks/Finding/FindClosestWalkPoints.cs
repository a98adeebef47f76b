using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Physics;
using Dunefall.Game.Places;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Finding;

/// <summary>Finds the places near a villager to which he can stroll.</summary>
public sealed class FindClosestWalkPoints(VillagerMind me, float findRadius, string tag, LayerMask layerMask) : TreeTask
{
    readonly Collider[] near = new Collider[100];

    /// <summary>Lets the task search until it finds a place, instead of failing.</summary>
    public bool pauseWhileNotFounded;

    protected override void Go()
    {
        me.walkPoints.Clear();
        int count = PhysicsWorld.OverlapSphere(me.transform.Position, findRadius, near, layerMask);
        foreach (var collider in near.AsSpan(0, count))
            if (collider.sceneObject.tag == tag && collider.sceneObject.Get<WalkPoint>() is { } point)
                me.walkPoints.Add(point);
        if (me.walkPoints.Count > 0)
            Succeed();
        else if (!pauseWhileNotFounded)
            Fail();
    }
}
