using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Inventory.Hud;

/// <summary>A thing's picture and how much of it is given, or "3/10" of what it takes.</summary>
public sealed class UIResourceSlot : Component
{
    public sealed class UIResourceSlotInfo
    {
        /// <summary>Tells it from others in a <see cref="UIResourceSlots"/>.</summary>
        public string key = "";
        public Sprite? icon;
        public int count;
        public Colour colorText = Colour.White;
        public bool disableCountLabel;
        public InventoryElement? item;
    }

    public required Image icon;
    public required Label countText;

    /// <summary>Frames the number.</summary>
    public SceneObject? countLabel;

    /// <summary>Stands before the number: "×".</summary>
    public string sign = "";

    /// <summary>Appears while there is less than it takes.</summary>
    public SceneObject? whenLacking;

    public UIResourceSlotInfo? Info { get; private set; }

    /// <summary>Large numbers are shortened with <paramref name="useFormat"/>: "1.5K".</summary>
    public void SetInfo(UIResourceSlotInfo info, bool useFormat)
    {
        Info = info;
        icon.sprite = info.icon;
        icon.sceneObject.SetActive(true);
        (countText.text, countText.colour) = (sign + Number(info.count, useFormat), info.colorText);
        countLabel?.SetActive(!info.disableCountLabel);
    }

    public void SetCountText(int has, int price, bool useFormat)
    {
        countText.text = Number(has, useFormat) + "/" + Number(price, useFormat);
        whenLacking?.SetActive(has < price);
    }

    static string Number(int count, bool useFormat) =>
        useFormat
            ? StringUtilities.GetFormatedMoneysText(count, 1, 1000, Numbers.Format)
            : count.ToString(CultureInfo.InvariantCulture);
}
