using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Physics;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

/// <summary>Checks that the hero has led the villager to an open entrance. One of them has to stand in it, and the
/// other one near him.</summary>
public sealed class OverlapVillageEnter(VillagerMind me, float radius, LayerMask mask,
    EnterType enter = EnterType.Default) : Check
{
    const float BesideMetres = 4.5f;

    readonly Collider[] near = new Collider[32];

    /// <summary>The entrance to which the hero has led the villager; null while there is none.</summary>
    public VillageEnter? FirstResult =>
        me.player?.transform.Position is { } hero && Vector3.Distance(hero, me.transform.Position) < BesideMetres
            ? Find(me.transform.Position) ?? Find(hero)
            : null;

    public override bool IsTrue() => FirstResult is not null;

    VillageEnter? Find(Vector3 place)
    {
        int count = PhysicsWorld.OverlapSphere(place, radius, near, mask);
        foreach (var collider in near.AsSpan(0, count))
            if (collider.GetInParents<VillageEnter>() is { } found && found.EnterType == enter && found.IsOpen)
                return found;
        return null;
    }
}
