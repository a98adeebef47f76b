using System;
using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

/// <summary>He stands in an open entrance of that kind.</summary>
public sealed class OverlapVillageEnter(VillagerMind me, float radius, LayerMask mask, EnterType enter = EnterType.Default) : Check
{
    readonly Collider[] near = new Collider[32];

    public VillageEnter? FirstResult { get; private set; }

    public override bool IsSo()
    {
        int count = PhysicsWorld.OverlapSphere(me.transform.Position, radius, near, mask);
        foreach (var collider in near.AsSpan(0, count))
            if (collider.GetInParents<VillageEnter>() is { } found && found.EnterType == enter && found.IsOpen)
            {
                FirstResult = found;
                return true;
            }
        return false;
    }
}
