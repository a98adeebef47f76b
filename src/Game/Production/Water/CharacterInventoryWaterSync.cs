using Dunefall.Engine.Scenes;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Production.Water;

/// <summary>Keeps the water in the hero's bag and the shared record of it the same. It sits beside his bag.</summary>
[ExecutionOrder(Turn.Tools)]
public sealed class CharacterInventoryWaterSync : Component
{
    WaterData sharedWaterData = new();
    CharacterInventory inventory = null!;

    public required CommonItem waterItem;

    protected override void OnCreate()
    {
        inventory = Get<CharacterInventory>()!;
        GetInParents<DataContainer>()?.TryLinkData(ref sharedWaterData);
        if (inventory.Collection.HasSlot(waterItem))
            inventory.Collection.SetAmount(waterItem, sharedWaterData.CurrentWaterCount);
        inventory.Collection.OnSlotChanged += FollowBag;
        sharedWaterData.onLevelWaterChanged += FollowRecord;
    }

    protected override void OnDestroy()
    {
        inventory.Collection.OnSlotChanged -= FollowBag;
        sharedWaterData.onLevelWaterChanged -= FollowRecord;
    }

    void FollowBag(ChangeArgs change)
    {
        if (change.element == waterItem && change.newAmount != sharedWaterData.CurrentWaterCount)
            sharedWaterData.AddWater(change.delta);
    }

    void FollowRecord()
    {
        int missing = sharedWaterData.CurrentWaterCount - inventory.Collection.GetAmount(waterItem);
        if (missing > 0)
            inventory.Collection.Add(waterItem, missing);
        else if (missing < 0)
            inventory.Collection.Remove(waterItem, -missing);
    }
}
