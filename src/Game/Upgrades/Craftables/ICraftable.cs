using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Upgrades.Craftables;

/// <summary>Something that the hero completes by carrying items to it.</summary>
public interface ICraftable
{
    /// <summary>Fills the list with the items that are still needed, and returns how many kinds they are: 0 if it is
    /// complete, −1 if it never needed anything.</summary>
    int GetRequiredResourcesNonAlloc(List<CraftRecipe.RequiredResourceInfo> resourcesInfo);

    void AddResource(CommonItem resource, int count);

    event Action<CraftRecipe.RequiredResourceInfo>? onResourcesChanged;

    /// <summary>Returns the object to which the items fly.</summary>
    Transform GetResourceEnterPoint();

    /// <summary>Returns the point to which the items fly, in metres from <see cref="GetResourceEnterPoint"/>.</summary>
    Vector3 GetOffsetEnterPoint();

    bool isDestroyed { get; }
    bool IsCraftComplete { get; }
    bool Interactable { get; }
}
