using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Upgrades.Craftables;

/// <summary>A thing and how much of it is missing.</summary>
public sealed class UiResourcePanel_Slot : Component
{
    public required Image icon;
    public required Label label;

    /// <summary>Of a place where nothing is needed.</summary>
    public Sprite? emptySprite;

    public void SetEmptyState()
    {
        label.sceneObject.SetActive(false);
        icon.sprite = emptySprite;
    }

    public void ContentUpdate(CommonItem item, int count)
    {
        label.sceneObject.SetActive(true);
        label.text = count.ToString(CultureInfo.InvariantCulture);
        icon.sprite = item.icon;
    }
}
