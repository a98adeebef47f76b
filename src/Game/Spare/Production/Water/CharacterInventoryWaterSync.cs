/*
 * Carries water changes both ways between the bag and the record. OnCreate first copies the
 * record's amount into the bag, then FollowBag and FollowRecord pass on later changes. Both act
 * only on a difference, so equal amounts end the exchange.
 */
using Dunefall.Game.Core;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Production.Water;

namespace Dunefall.Game.Spare.Production.Water;

/// <summary>Keeps the water in the hero's bag and in the shared <see cref="WaterData"/> equal. It sits beside his
/// bag.</summary>
[ExecutionOrder(Turn.Tools)]
public sealed class CharacterInventoryWaterSync : Component
{
    WaterData sharedWaterData = new();
    CharacterInventory Inventory => field ??= Get<CharacterInventory>()!;

    public required CommonItem waterItem;

    protected override void OnCreate()
    {
        // Must precede the subscriptions, because the ref argument lets the call replace the
        // record they attach to.
        GetInParents<DataContainer>()?.TryLinkData(ref sharedWaterData);
        if (Inventory.Collection.HasSlot(waterItem))
            Inventory.Collection.SetAmount(waterItem, sharedWaterData.CurrentWaterCount);
        Inventory.Collection.OnSlotChanged += FollowBag;
        sharedWaterData.onLevelWaterChanged += FollowRecord;
    }

    protected override void OnDestroy()
    {
        Inventory.Collection.OnSlotChanged -= FollowBag;
        sharedWaterData.onLevelWaterChanged -= FollowRecord;
    }

    void FollowBag(ChangeArgs change)
    {
        // If the bag goes from 5 to 7 while the record holds 5, 2 are added. A refill by
        // FollowRecord that reaches the record's amount stops here.
        if (change.element == waterItem && change.newAmount != sharedWaterData.CurrentWaterCount)
            sharedWaterData.AddWater(change.delta);
    }

    void FollowRecord()
    {
        int missing = sharedWaterData.CurrentWaterCount - Inventory.Collection.GetAmount(waterItem);
        if (missing > 0)
            Inventory.Collection.Add(waterItem, missing);
        else if (missing < 0)
            Inventory.Collection.Remove(waterItem, -missing);
    }
}
