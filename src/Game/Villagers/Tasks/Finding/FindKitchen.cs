using Dunefall.Game.Production.Food;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Finding;

public sealed class FindKitchen(VillagerMind me, float findRadius, LayerMask findMask)
    : Finder<Kitchen>(me, findRadius, findMask)
{
    protected override Kitchen? Known { get => Me.kitchen; set => Me.kitchen = value; }

    protected override bool Fits(Kitchen one) => one.IsBuild;

    protected override void Take(Kitchen found)
    {
        Me.payCargo = found.MoneyCargo;
        Me.queue = found.Queue;
        Me.enter = Me.queue?.GetLastFreeQueuePoint();
    }
}
