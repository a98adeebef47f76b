using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Remote;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Upgrades.Missing;

/// <summary>Covers a button that can't be pressed because items are missing. It shows the first of them and opens a
/// window with ways to get them.</summary>
public sealed class GetResourceTransitionButton : Component
{
    InventoryCollection price = [];
    IInventory? owned;
    Action? onSMH;

    /// <summary>Picture of the first missing item.</summary>
    public required Image resourceIcon;

    static GetResourceTransitionButton() => ProcessState.OnReset(() => (IsActivated, ForceEnabled) = (true, false));

    /// <summary>Set by the story when it introduces this help. Help is also offered before that.</summary>
    public static bool IsActivated { get; set; } = true;

    /// <summary>Offers help for every level, for developers.</summary>
    public static bool ForceEnabled { get; set; }

    protected override void OnCreate() => Get<Button>()!.onClick += OnClick;

    /// <summary>Shows the button if items are missing. If <paramref name="level"/> is null, no help is offered.
    /// <paramref name="onSMH"/> is called when the player chooses to be shown where an item is found.</summary>
    public void UpdateContent(RecipeSlot.Info? level, InventoryCollection price, IInventory owned, Action? onSMH = null)
    {
        this.price = price;
        this.owned = owned;
        this.onSMH = onSMH;
        bool isOffered = level is not null && (level.showGetResources || ForceEnabled)
            && !Plovex.gameConfig.IsShopClosed;
        var missing = isOffered ? UIGetResourcesSlotsPopup.FirstMissing(price, owned) : null;
        resourceIcon.sprite = missing?.DefaultIcon;
        sceneObject.SetActive(missing is not null);
    }

    public void OnClick() => UIManager.GetModule<UIGetResourcesSlotsPopup>()?.Show(price, owned!, onSMH);
}
