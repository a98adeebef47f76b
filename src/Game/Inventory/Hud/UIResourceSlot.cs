using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Hud;

/// A thing's picture and how much of it is given, or "3/10" of what it takes.
public sealed class UIResourceSlot : Component
{
    public sealed class UIResourceSlotInfo
    {
        /// Tells it from others in a <see cref="UIResourceSlots"/>.
        public string key = "";
        public Sprite? icon;
        public int count;
        public Colour colorText = Colour.White;
        public bool disableCountLabel;
        public InventoryElement? item;
    }

    public required Image icon;
    public required Label countText;

    /// Frames the number.
    public SceneObject? countLabel;

    /// Stands before the number: "×".
    public string sign = "";

    /// Appears while there is less than it takes.
    public SceneObject? whenLacking;

    public UIResourceSlotInfo? Info { get; private set; }

    /// Large numbers are shortened with <paramref name="useFormat"/>: "1.5K".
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
        useFormat ? StringUtilities.GetFormatedMoneysText(count, 1, 1000) : count.ToString(CultureInfo.InvariantCulture);
}
