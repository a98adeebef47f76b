using System.Linq;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Upgrades.Craftables;

/// <summary>The items that the hero must bring to complete something, and how many of each he has brought.</summary>
public sealed class CraftRecipe(params CraftRecipe.RequiredResource[] resources)
{
    public sealed class RequiredResource(CommonItem craftResource, int count)
    {
        public readonly CommonItem craftResource = craftResource;
        public int count = count;
        public int countAdded;

        public int remaindedCount => count - countAdded;
        public bool isComplete => countAdded >= count;
    }

    public readonly record struct RequiredResourceInfo(CommonItem resource, int neededCount, int addedCount);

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
        if (Array.Find(resources, one => one.craftResource == resource) is not { } one)
            return;
        one.countAdded += count;
        onResourcesAdded?.Invoke(new(one.craftResource, one.remaindedCount, 0));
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
            if (includeComplete || !one.isComplete)
                list.Add(new(one.craftResource, one.remaindedCount, one.countAdded));
        return IsRecipeComplete() ? 0 : list.Count;
    }

    InventoryCollection Collect(Func<RequiredResource, int> amount)
    {
        var collection = new InventoryCollection();
        foreach (var one in resources)
            collection.Add(one.craftResource, amount(one));
        return collection;
    }
}
