using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Collections;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Interface.Widgets;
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

    /// <summary>Distance in canvas units from a popup's place up to the lower edge of its number.</summary>
    const float NumberHeight = 200;

    readonly ListBackedDictionary<CommonItem, int> gains = [];
    readonly List<CountIconPopup> shown = [];
    readonly Dictionary<CountIconPopup, float> places = [];
    readonly SceneObject row = Ui.Object("Gains", Anchor.Centre);
    PopupsController? popups;
    float quiet;

    /// <summary>Items for which nothing is shown.</summary>
    public List<InventoryElement> blacklist = [];

    /// <summary>A display over the hero's head. The popups appear above it, so that it stays readable.</summary>
    public RectTransform? display;

    protected override void OnCreate()
    {
        popups = UIManager.GetModule<PopupsController>();
        popups?.sceneObject.Add(row);
        if (display is not null)
            row.Add(new StandsAbove(display));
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
        var place = new Vector3(places[popup], display is null ? 0 : -NumberHeight, 0);
        popup.SetPositionData(PopupSpace.CanvasSpace, place, row.transform).SetAnimation(PopupAnimation.Up, Rise);
    }

    /// <summary>Returns the first free place from a column on.</summary>
    float FindPlace(CountIconPopup popup, int column)
    {
        while (shown.Exists(one => one != popup && one.IsActiveAndEnabled && places[one] == ColumnWidth * column))
            column++;
        return ColumnWidth * column;
    }
}
