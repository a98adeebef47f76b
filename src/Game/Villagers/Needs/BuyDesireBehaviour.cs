using Dunefall.Game.Core.Data;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Villagers.Needs;

public sealed class BuyDesireBehaviour(CommonItem item) : NeedBehaviour(nameof(BuyDesireData))
{
    protected override Need? Find(DataContainer container) =>
        container.Find<BuyDesireData>(wish => wish.DesireableItem == item);
}
