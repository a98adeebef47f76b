using Dunefall.Game.Core.Assets;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Upgrades.Craftables;

/// <summary>Converts a recipe to and from its saved form: how many of each item have been brought.</summary>
public static class CraftRecipleExtension
{
    public sealed class SaveRange
    {
        public string uniqueKey = "";
        public int count;
    }

    public static SaveRange[] GetSaveData(this CraftRecipe recipe)
    {
        var all = new List<CraftRecipe.RequiredResourceInfo>();
        recipe.GetRequiredResourcesNonAlloc(all, includeComplete: true);
        return [.. all.ConvertAll(static one => new SaveRange
        {
            uniqueKey = one.resource.name, count = one.addedCount
        })];
    }

    /// <summary>Restores the saved amounts. Items that no longer exist in the game are skipped.</summary>
    public static void SetSaveData(this CraftRecipe recipe, SaveRange[] slots)
    {
        foreach (var slot in slots)
            if (RootDatabase.Get<InventoryRoot>()?.GetItem(slot.uniqueKey) is CommonItem item && slot.count > 0)
                recipe.AddResource(item, slot.count);
    }
}
