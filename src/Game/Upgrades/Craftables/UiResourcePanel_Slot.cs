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

    /// <summary>Shows the player where to find the item.</summary>
    public void Find() => DiNodeExternal.Get<Player_FindResources>()?.FindAndFocusResource(shown);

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
    }
}
