using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Inventory.Hud;

/// <summary>Shows an item's picture and a number: either an amount, or how much of a price the hero has, such as
/// "3/10".</summary>
public sealed class UIResourceSlot : Component
{
    public sealed class UIResourceSlotInfo
    {
        /// <summary>Identifies the item within a <see cref="UIResourceSlots"/>.</summary>
        public string key = "";
        public Sprite? icon;
        public int count;
        public Colour colorText = Colour.White;
        public bool disableCountLabel;
        public InventoryElement? item;
    }

    public required Image icon;
    public required Label countText;

    /// <summary>The frame around the number.</summary>
    public SceneObject? countLabel;

    /// <summary>A sign in front of the number, such as "×".</summary>
    public string sign = "";

    /// <summary>An object that is visible while the hero has less than the price.</summary>
    public SceneObject? whenLacking;

    public UIResourceSlotInfo? Info { get; private set; }

    /// <summary>How many pieces the hero needs; null if the slot shows only an amount.</summary>
    public int? Price { get; set; }

    /// <summary>Changes the picture and the amount. With <paramref name="useFormat"/>, large numbers are shortened, for
    /// example to "1.5K".</summary>
    public void SetInfo(UIResourceSlotInfo info, bool useFormat)
    {
        Info = info;
        icon.sprite = info.icon;
        icon.sceneObject.SetActive(true);
        countText.text = sign + Number(info.count, useFormat);
        countText.colour = info.colorText;
        countLabel?.SetActive(!info.disableCountLabel);
    }

    public void SetCountText(int has, int price, bool useFormat)
    {
        Price = price;
        countText.text = Number(has, useFormat) + "/" + Number(price, useFormat);
        whenLacking?.SetActive(has < price);
    }

    static string Number(int count, bool useFormat) =>
        useFormat
            ? StringUtilities.GetFormatedMoneysText(count, 1, 1000, Numbers.Format)
            : count.ToString(CultureInfo.InvariantCulture);
}
