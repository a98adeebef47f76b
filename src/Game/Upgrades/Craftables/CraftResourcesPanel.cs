using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Inventory.Bag;

namespace Dunefall.Game.Upgrades.Craftables;

/// <summary>A list in the world of the items that a place still needs from the hero.</summary>
public sealed class CraftResourcesPanel : Component
{
    readonly List<CraftRecipe.RequiredResourceInfo> needed = [];

    public bool lookAtCamera = true;
    public required UiResourcePanel requiredResourcePanel;
    public required ICraftable craftable;

    protected override void OnCreate()
    {
        requiredResourcePanel.sceneObject.SetActive(true);
        craftable.onResourcesChanged += _ => UpdateUI();
    }

    protected override void OnStart()
    {
        UpdateUI();
        if (lookAtCamera)
            transform.Rotation = CameraHandler.GetInstance().mainCamera.transform.Rotation;
    }

    public void UpdateUI()
    {
        craftable.GetRequiredResourcesNonAlloc(needed);
        requiredResourcePanel.ContentUpdate(needed);
    }

    /// <summary>Makes the list pulse if the bag holds any of the needed items.</summary>
    public void SetNotEnoughResources(InventoryCollection currentResources)
    {
        craftable.GetRequiredResourcesNonAlloc(needed);
        requiredResourcePanel.SetState(needed.Exists(one => currentResources.Has(one.resource))
            ? UiResourcePanel.State.NotEnoughResources
            : UiResourcePanel.State.Default);
    }
}
