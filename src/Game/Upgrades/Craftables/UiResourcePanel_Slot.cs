using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Upgrades.Craftables;

/// <summary>One line of a <see cref="UiResourcePanel"/>: an item and how many of it are missing.</summary>
public sealed class UiResourcePanel_Slot : Component
{
    public required Image icon;
    public required Label label;

    /// <summary>Picture of a line without an item.</summary>
    public Sprite? emptySprite;

    CommonItem? shown;
    int needed;

    /// <summary>Shows the player where to find the item.</summary>
    public void Find()
    {
        if (shown is { } item && DiNodeExternal.Get<Player_FindResources>() is { } search)
            search.FindAndFocusResource(item, missing: () => search.CountMissing(item, item == shown ? needed : 0));
    }

    public void SetEmptyState()
    {
        label.sceneObject.SetActive(false);
        icon.sprite = emptySprite;
        shown = null;
    }

    public void ContentUpdate(CommonItem item, int count)
    {
        label.sceneObject.SetActive(true);
        label.text = count.ToString(CultureInfo.InvariantCulture);
        icon.sprite = item.icon;
        shown = item;
        needed = count;
    }
}
