using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Villagers.Life;
using Dunefall.Game.Villagers.Needs;

namespace Dunefall.Game.Villagers.Tasks.Needs;

public sealed class IsNeedBuy(VillagerMind me, CommonItem buyItem) : Check
{
    readonly BuyDesireData? wish = me.Data.Find<BuyDesireData>(one => one.DesireableItem == buyItem);

    /// <summary>Number of pieces that the villager wants to buy.</summary>
    public int NeedCount => wish?.NeedCount ?? 0;

    public override bool IsTrue() => wish is { Enabled: true } && wish.IsNeedBuy();
}
