using Dunefall.Engine.Running;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Collections;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Hud;

/// <summary>Shows the item's picture and a number such as "+3" when the hero gets something. Pieces that arrive in
/// quick succession are added up first.</summary>
[ExecutionOrder(Turn.Hero)]
public sealed class InventoryAddAnimation : Component
{
    const float SecondsOfQuiet = 0.1f;
    const float SecondsShown = 0.75f;
    const float SecondsCounted = 1;

    /// <summary>Distance in canvas units by which a popup rises while it shows.</summary>
    const float Rise = 35;

    /// <summary>Distance in canvas units between two popups side by side.</summary>
    const float ColumnWidth = 75;

    /// <summary>Distance in canvas units between a popup and the next one below it.</summary>
    const float RowHeight = 95;

    readonly ListBackedDictionary<CommonItem, int> gains = [];
    readonly List<CountIconPopup> shown = [];
    readonly Dictionary<CountIconPopup, Vector2> places = [];
    PopupsController? popups;
    float quiet;

    /// <summary>Items for which nothing is shown.</summary>
    public List<InventoryElement> blacklist = [];

    protected override void OnCreate()
    {
        popups = UIManager.GetModule<PopupsController>();
        GetInParents<IDiNode>()!.Get<IInventoryBroadcast>()!.OnSlotChanged += Collect;
    }

    protected override void Update()
    {
        if (gains.Count == 0)
            return;
        quiet -= GameTime.deltaTime;
        if (quiet > 0)
            return;
        foreach (var (item, count) in gains)
            RunPopup(item, count);
        gains.Clear();
    }

    void Collect(ChangeArgs change)
    {
        if (change.type == ChangeType.Remove || change.element is not CommonItem item || blacklist.Contains(item))
            return;
        quiet = SecondsOfQuiet;
        gains[item] = gains.GetValueOrDefault(item) + change.delta;
    }

    void RunPopup(CommonItem item, int count)
    {
        if (popups is null || item.icon is not { } icon)
            return;
        var running = shown.Find(one => one.IsActiveAndEnabled && one.image.sprite == icon);
        var popup = PopupExtensions.RunWithReuse(SecondsShown, Vector2.One, popups, shown, one => one == running);
        if (popup is null)
            return;
        if (!shown.Contains(popup))
            shown.Add(popup);
        popup.SetSprite(icon).SetCountValue(count, SecondsCounted, icon);
        if (popup != running)
            places[popup] = FindPlace(popup, CountIconPopup.GetIndexOfCountData(icon));
        popup.SetPositionData(PopupSpace.CanvasSpace, new Vector3(places[popup], 0))
            .SetAnimation(PopupAnimation.Up, Rise);
    }

    /// <summary>Returns the free place in a column, below all popups that still show there.</summary>
    Vector2 FindPlace(CountIconPopup popup, int column)
    {
        var place = new Vector2(ColumnWidth * column, 0);
        while (shown.Exists(one => one != popup && one.IsActiveAndEnabled && places[one] == place))
            place.Y -= RowHeight;
        return place;
    }
}
