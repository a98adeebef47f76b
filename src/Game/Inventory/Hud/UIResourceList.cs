using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Hud;

/// <summary>Lists the items that the hero carries at the edge of the screen. A few of them are visible at once, and the
/// player can scroll to the others.</summary>
public sealed class UIResourceList : Component
{
    public enum ScrollType
    {
        ToFirst = 0,
        ToElement = 1,
    }

    /// <summary>Height of the list below its last panel, in canvas units.</summary>
    public const float Margin = 20;

    readonly List<UIResourceSlotPanel> panels = [];
    CharacterInventory bag = null!;

    public required ScrollView scrollRect;
    public required Template panelTemplate;

    /// <summary>Items that don't appear in this list.</summary>
    public List<CommonItem> blackList = [];

    public int countShowSlots = 5;

    /// <summary>Distance from one panel to the next, in units of the canvas.</summary>
    public float slotSize = 45;

    public bool enableScroll = true;

    /// <summary>Scrolls after each change of the bag, unless a finger is on the list.</summary>
    public bool scrollOnUpdate = true;
    public ScrollType scrollType = ScrollType.ToFirst;

    /// <summary>Raised after each change of the bag with the changed item, or with null for a tool or
    /// garment.</summary>
    public event Action<CommonItem?>? onUpdate;

    /// <summary>The panels in the order in which <see cref="InventoryRoot"/> lists their items.</summary>
    public IReadOnlyList<UIResourceSlotPanel> Panels => panels;
    public RectTransform panelsParent => scrollRect.content;
    public int CountSlots => panelsParent.Children.Length;

    protected override void OnEnable()
    {
        bag = DiNodeExternal.Get<CharacterInventory>()!;
        bag.Collection.OnSlotChanged += OnSlotChangedAction;
    }

    protected override void OnStart()
    {
        foreach (var slot in bag.Collection.GetSlots())
            PanelsCheck(slot);
    }

    protected override void Update() => UpdateScrollSize();

    protected override void OnDisable() => bag.Collection.OnSlotChanged -= OnSlotChangedAction;

    public UIResourceSlotPanel? FindPanel(CommonItem? item)
    {
        foreach (var panel in panels)
            if (ReferenceEquals(panel.element, item))
                return panel;
        return null;
    }

    public void ScrollTo(RectTransform target) =>
        scrollRect.Position = -target.LocalPosition.Y - (1 - target.pivot.Y) * target.Size.Y;

    void OnSlotChangedAction(ChangeArgs args)
    {
        if (args.type == ChangeType.Add)
            PanelsCheck(args.slot);
        var item = args.element as CommonItem;
        if (scrollOnUpdate && !scrollRect.IsHeld)
            Scroll(item);
        onUpdate?.Invoke(item);
    }

    void Scroll(CommonItem? changed)
    {
        if (scrollType == ScrollType.ToFirst)
            scrollRect.Position = 0;
        else if (FindPanel(changed)?.transform is RectTransform target)
            ScrollTo(target);
    }

    void PanelsCheck(InventorySlot slot)
    {
        if (slot.element is not CommonItem item || FindPanel(item) is not null || blackList.Contains(item))
            return;
        var panel = panelTemplate.Spawn(panelsParent).Get<UIResourceSlotPanel>()!;
        panel.onSlotRemoved += () => panels.Remove(panel);
        int next = panels.FindIndex(other => bag.root.GetId(other.element) > bag.root.GetId(item));
        panels.Insert(next < 0 ? panels.Count : next, panel);
        panel.InitPanel(bag.Collection, item);
    }

    /// <summary>Adapts the height of the list. While all panels are visible, scrolling is off, so that touches reach
    /// the game below.</summary>
    void UpdateScrollSize()
    {
        ((RectTransform)scrollRect.transform).sizeDelta.Y = slotSize * countShowSlots + Margin;
        scrollRect.Enabled = enableScroll && panels.Count > countShowSlots;
    }
}
