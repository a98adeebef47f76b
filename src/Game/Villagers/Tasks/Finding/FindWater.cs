using Dunefall.Game.Production.Water;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Finding;

public sealed class FindWater(VillagerMind me, float findRadius, LayerMask findMask)
    : Finder<WaterCollector>(me, findRadius, findMask)
{
    protected override WaterCollector? Known { get => Me.Collector; set => Me.Collector = value; }

    protected override bool Fits(WaterCollector one) => true;

    protected override void Take(WaterCollector found)
    {
        Me.PayCargo = found.CapCargo;
        Me.Queue = found.Queue;
        Me.Enter = Me.Queue?.GetLastFreeQueuePoint();
    }
}
