using Dunefall.Game.Production.Water;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Finding;

public sealed class FindWater(VillagerMind me, float findRadius, LayerMask findMask)
    : Finder<WaterCollector>(me, findRadius, findMask)
{
    protected override WaterCollector? Known { get => Me.collector; set => Me.collector = value; }

    protected override bool Fits(WaterCollector one) => true;

    protected override void Take(WaterCollector found)
    {
        Me.payCargo = found.CapCargo;
        Me.queue = found.Queue;
        Me.enter = Me.queue?.GetLastFreeQueuePoint();
    }
}
