using System;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Remote;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Upgrades.Missing;

/// <summary>Covers a button that can't be pressed because something is missing, shows what, and opens the help for
/// it.</summary>
public sealed class GetResourceTransitionButton : Component
{
    InventoryCollection price = [];
    IInventory? owned;
    Action? onSMH;

    /// <summary>The first thing that is missing.</summary>
    public required Image resourceIcon;

    static GetResourceTransitionButton() => ProcessState.OnReset(() => (IsActivated, ForceEnabled) = (true, false));

    /// <summary>The story may note here that it has come so far. Nobody is refused help before.</summary>
    public static bool IsActivated { get; set; } = true;

    /// <summary>Developers are helped everywhere.</summary>
    public static bool ForceEnabled { get; set; }

    protected override void OnCreate() => Get<Button>()!.onClick += OnClick;

    /// <summary>Without a level there is nothing to help with. What is handed over goes as well when the player wants
    /// to see where something is to be found.</summary>
    public void UpdateContent(RecipeSlot.Info? level, InventoryCollection price, IInventory owned, Action? onSMH = null)
    {
        this.price = price;
        this.owned = owned;
        this.onSMH = onSMH;
        bool isOffered = level is not null && (level.showGetResources || ForceEnabled)
            && Plovex.gameConfig.disable_IAP != 1;
        var missing = isOffered ? UIGetResourcesSlotsPopup.FirstMissing(price, owned) : null;
        resourceIcon.sprite = missing?.DefaultIcon;
        sceneObject.SetActive(missing is not null);
    }

    public void OnClick() => UIManager.GetModule<UIGetResourcesSlotsPopup>()?.Show(price, owned!, onSMH);
}
