using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Production;

/// <summary>One kind of thing on a pile, and how many of it.</summary>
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

    /// <summary>Empty again when it is all but done.</summary>
    public void SetProgressCraft(float value) => fillProgress.fillAmount = value >= 0.95f ? 0 : value;
}
