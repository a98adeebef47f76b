using System.Collections.Generic;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Upgrades.Craftables;

/// <summary>What a save keeps of a recipe: how many of each thing have been brought.</summary>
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

    /// <summary>An item that doesn't exist any more costs only itself.</summary>
    public static void SetSaveData(this CraftRecipe recipe, SaveRange[] slots)
    {
        foreach (var slot in slots)
            if (RootDatabase.Get<InventoryRoot>()?.GetItem(slot.uniqueKey) is CommonItem item && slot.count > 0)
                recipe.AddResource(item, slot.count);
    }
}
