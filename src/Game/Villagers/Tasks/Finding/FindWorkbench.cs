using Dunefall.Engine.Physics;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Finding;

/// <summary>Finds the nearest workbench of a kind, also among those that the villager has seen earlier.</summary>
public sealed class FindWorkbench(VillagerMind me, BenchType benchType, float findRadius, LayerMask findMask)
    : Finder<UpgradeBenchEquipment>(me, findRadius, findMask)
{
    readonly List<UpgradeBenchEquipment> benches = [];

    protected override UpgradeBenchEquipment? Known { get => Me.workbench; set => Me.workbench = value; }

    protected override bool Fits(UpgradeBenchEquipment one) => one.benchType == benchType;

    protected override UpgradeBenchEquipment? Find(ReadOnlySpan<Collider> near)
    {
        foreach (var collider in near)
            if (collider.GetInParents<UpgradeBenchEquipment>() is { } one && !benches.Contains(one))
                benches.Add(one);
        UpgradeBenchEquipment? nearest = null;
        foreach (var one in benches)
            if (!one.IsDestroyed && Fits(one) && (nearest is null || Away(one) < Away(nearest)))
                nearest = one;
        return nearest;
    }

    protected override void Take(UpgradeBenchEquipment found) => Me.enter = found.npcStayPoint;

    float Away(UpgradeBenchEquipment one) => Vector3.DistanceSquared(one.transform.Position, Me.transform.Position);
}
