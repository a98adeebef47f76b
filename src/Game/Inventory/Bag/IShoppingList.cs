using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Bag;

/// <summary>Knows which items the hero needs for the current step of the story. Between two steps, the coming one
/// counts.</summary>
public interface IShoppingList
{
    /// <summary>Returns how many pieces the step requires in total, including those that the hero already
    /// has.</summary>
    int Needs(InventoryElement item);

    /// <summary>Returns how many pieces the hero has to gather for this step or the next one. Prices don't count,
    /// because the player chooses what to buy first.</summary>
    int NeedsSoon(InventoryElement item) => 0;
}
