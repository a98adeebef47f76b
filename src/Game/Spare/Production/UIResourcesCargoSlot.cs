using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Spare.Production;

/// <summary>Shows one kind of item on a pile, and how many of it lie there.</summary>
public sealed class UIResourcesCargoSlot : Component
{
    public required Image fillProgress;
    public required Image icon;
    public required Label countText;

    public CommonItem? Item { get; private set; }

    public void SetData(CommonItem item, Sprite? icon, int countItem)
    {
        Item = item;
        this.icon.sprite = icon;
        countText.text = countItem.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Shows a progress from 0 to 1. From 0.95 on, the bar is empty again, because the piece is almost
    /// finished.</summary>
    public void SetProgressCraft(float value) => fillProgress.fillAmount = value >= 0.95f ? 0 : value;
}
