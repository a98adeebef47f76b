using Dunefall.Game.Production.Food;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Finding;

public sealed class FindKitchen(VillagerMind me, float findRadius, LayerMask findMask)
    : Finder<Kitchen>(me, findRadius, findMask)
{
    protected override Kitchen? Known { get => Me.Kitchen; set => Me.Kitchen = value; }

    protected override bool Fits(Kitchen one) => one.IsBuild;

    protected override void Take(Kitchen found)
    {
        Me.PayCargo = found.MoneyCargo;
        Me.Queue = found.Queue;
        Me.Enter = Me.Queue?.GetLastFreeQueuePoint();
    }
}
