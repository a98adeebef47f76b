using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>The player looks for pieces of an item, or for the next level of a tool. <paramref name="missing"/> returns
/// how many he still lacks. If it is null, one more is enough, and a tool without a next level to offer leads to the
/// nearest thing that it works on. The step that lacked the pieces may end in the meantime, and then nobody counts them
/// any more. So the wish also ends when he has got as many as he lacked at first.</summary>
sealed class ItemWish(InventoryElement item, CharacterInventory? hero, Func<int>? missing) : IWish
{
    readonly int enough = Owned(item, hero) + (missing?.Invoke() ?? 1);
    bool isOffered;
    bool isOver;

    public int Left => enough - Owned(item, hero);
    public bool IsFulfilled => isOver || Left <= 0 || missing?.Invoke() <= 0;

    public void FindPlaces(List<Place> found)
    {
        Sources.Find(item, found, missing is null ? null : Left);
        if (found.Count > 0 || item is not EquipmentItem tool)
            isOffered = true;
        // The level has been paid for, and the hero only has to wait.
        else if (isOffered)
            isOver = true;
        else if (missing is null)
            ToolUse.Find(tool, hero, found);
    }

    /// <summary>Ends the way to a tool's work when the hero begins it, and the way to a price when he sees that he
    /// can't pay it yet.</summary>
    public void OnReached(Place place) => isOver = !isOffered || place.IsToSee;

    /// <summary>Returns how many pieces of an item the hero carries, or the level of his tool.</summary>
    public static int Owned(InventoryElement item, CharacterInventory? hero) =>
        item is not EquipmentItem tool ? hero?.Collection.GetAmount(item) ?? 0
            : hero?.Collection.GetSlot(tool, out EquipmentItemSlot? slot) == true ? slot!.TierLevel + 1 : 0;
}
