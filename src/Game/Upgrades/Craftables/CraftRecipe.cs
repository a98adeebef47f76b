using System.Linq;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Upgrades.Craftables;

/// <summary>The items that the hero must bring to complete something, and how many of each he has brought.</summary>
public sealed class CraftRecipe(params CraftRecipe.RequiredResource[] resources)
{
    public sealed class RequiredResource(CommonItem? craftResource, int count)
    {
        /// <summary>The item, or null for an empty entry, which needs nothing.</summary>
        public CommonItem? craftResource = craftResource;
        public int count = count;
        public int countAdded;

        public int remaindedCount => count - countAdded;
        public bool isComplete => countAdded >= count;
    }

    public readonly record struct RequiredResourceInfo(CommonItem resource, int neededCount, int addedCount);

    RequiredResource[] resources = resources;
    bool isDone;

    /// <summary>Raised once, when all items have been brought.</summary>
    public event Action? onRecipeComplete;

    /// <summary>Raised each time that items are brought.</summary>
    public event Action<RequiredResourceInfo>? onResourcesAdded;

    public InventoryCollection requiredResources => Collect(static one => one.count);
    public InventoryCollection remainedResources => Collect(static one => one.remaindedCount);

    public bool IsRecipeComplete() => Array.TrueForAll(resources, static one => one.isComplete);

    /// <summary>Returns how much has been brought, from 0 to 1. Surplus items of one kind also count.</summary>
    public float GetRecipeProgress()
    {
        float needed = resources.Sum(static one => one.count);
        return needed == 0 ? 0 : Math.Clamp(resources.Sum(static one => one.countAdded) / needed, 0, 1);
    }

    public bool HasRemainedResource(CommonItem item) =>
        Array.Exists(resources, one => one.craftResource == item && !one.isComplete);

    /// <summary>Adds items that were brought. Items that the recipe doesn't need are ignored.</summary>
    public void AddResource(CommonItem? resource, int count)
    {
        if (resource is null || Array.Find(resources, one => one.craftResource == resource) is not { } one)
            return;
        one.countAdded += count;
        onResourcesAdded?.Invoke(new(resource, one.remaindedCount, 0));
        if (isDone || !IsRecipeComplete())
            return;
        isDone = true;
        onRecipeComplete?.Invoke();
    }

    /// <summary>Fills the list with the items that are still needed, and returns how many kinds they are: 0 if the
    /// recipe is complete, −1 if it never needed anything. With <paramref name="includeComplete"/>, the list also holds
    /// the complete ones.</summary>
    public int GetRequiredResourcesNonAlloc(List<RequiredResourceInfo> list, bool includeComplete = false)
    {
        if (resources.Length == 0)
            return -1;
        list.Clear();
        foreach (var one in resources)
            if (one.craftResource is { } item && (includeComplete || !one.isComplete))
                list.Add(new(item, one.remaindedCount, one.countAdded));
        return IsRecipeComplete() ? 0 : list.Count;
    }

    // Other items

    /// <summary>Returns a recipe with the same entries, so that each item that is brought counts for both.</summary>
    public CraftRecipe Share() => new(resources);

    /// <summary>Changes the item of an entry and how many of it are needed. What was brought still counts.</summary>
    public void UpdateRecipe(int index, CommonItem obj, int count)
    {
        resources[index].craftResource = obj;
        resources[index].count = count;
        isDone = false;
    }

    /// <summary>Replaces the entries by empty ones, for <see cref="UpdateRecipe"/> to fill.</summary>
    public void SetRequiredLenght(int length) =>
        Replace(Enumerable.Range(0, length).Select(static _ => new RequiredResource(null, 0)));

    /// <summary>Asks for the items of a collection, of which none have been brought.</summary>
    public void ResetAndSetRequiredResources(InventoryCollection collection) =>
        Replace(collection.GetSlots().Select(static slot =>
            new RequiredResource(slot.element as CommonItem, slot.amount)));

    /// <summary>Copies the entries of another recipe, together with what was brought for it.</summary>
    public void Reset(CraftRecipe other) =>
        Replace(other.resources.Select(static one =>
            new RequiredResource(one.craftResource, one.count) { countAdded = one.countAdded }));

    /// <summary>Asks for everything that these recipes need together, of which nothing has been brought.</summary>
    public void MergeRecipes(List<CraftRecipe> recipes) =>
        Replace(recipes.SelectMany(static recipe => recipe.resources)
            .Where(static one => one.craftResource is not null).GroupBy(static one => one.craftResource)
            .Select(static same => new RequiredResource(same.Key, same.Sum(static one => one.count))));

    void Replace(IEnumerable<RequiredResource> entries)
    {
        resources = [.. entries];
        isDone = false;
    }

    InventoryCollection Collect(Func<RequiredResource, int> amount)
    {
        var collection = new InventoryCollection();
        foreach (var one in resources)
            if (one.craftResource is { } item)
                collection.Add(item, amount(one));
        return collection;
    }
}
