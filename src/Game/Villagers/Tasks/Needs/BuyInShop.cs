using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Villagers.Life;
using Dunefall.Game.Villagers.Needs;

namespace Dunefall.Game.Villagers.Tasks.Needs;

public sealed class BuyInShop(VillagerMind me, CommonItem buyItem) : TreeTask
{
    protected override void Begin()
    {
        var wish = me.Data.Find<BuyDesireData>(one => one.DesireableItem == buyItem);
        if (wish is null || me.shop?.HasItemsToBuy(wish.NeedCount) != true)
        {
            Fail();
            return;
        }
        wish.Replenish(1);
        me.shop.BuyItems(me.transform.Position + Vector3.UnitY, wish.NeedCount, Succeed);
    }
}
