using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Production.Trade;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Finding;

public sealed class FindShop(VillagerMind me, CommonItem shopItem, float findRadius, LayerMask findMask)
    : Finder<Shop>(me, findRadius, findMask)
{
    protected override Shop? Known { get => Me.shop; set => Me.shop = value; }

    protected override bool Fits(Shop one) => one.ShopItem == shopItem;

    protected override void Take(Shop found)
    {
        Me.queue = found.Queue;
        Me.enter = Me.queue?.GetLastFreeQueuePoint();
    }
}
