using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Hud;

/// <summary>Orders a <see cref="UIResourceList"/> that is too long to be seen at once: items that matter now are
/// highlighted at the top and then return to their places. Nothing moves while a finger is on the list.</summary>
public sealed class UIResourceListSorting : Component
{
    /// <summary>A duration for <see cref="UpdateSorting"/>: the items stay on top until
    /// <see cref="ResetToPriority"/>.</summary>
    public const float UntilReset = -1;

    /// <summary>The items on top, the first one first, and the game time in seconds until which each stays
    /// there.</summary>
    readonly OrderedDictionary<CommonItem, double> onTop = [];
    readonly List<UIResourceSlotPanel> order = [];

    public required UIResourceList uiResourceList;

    /// <summary>Seconds for which an item stays on top after its amount has changed.</summary>
    public float timePriority = 3;

    /// <summary>The item that the hero has to bring somewhere. It comes before all others, so that the player always
    /// knows how many pieces he has.</summary>
    public CommonItem? Wanted { get; set; }

    bool IsLong => uiResourceList.CountSlots > uiResourceList.countShowSlots;

    protected override void OnCreate() => DiNodeExternal.Add(this, "");
    protected override void OnStart() => uiResourceList.onUpdate += item =>
    {
        if (IsLong)
            UpdateSorting([item]);
    };

    protected override void Update()
    {
        for (int i = onTop.Count - 1; i >= 0; i--)
            if (onTop.GetAt(i).Value <= GameTime.time)
                onTop.RemoveAt(i);
        if (!uiResourceList.scrollRect.IsHeld)
            Sort();
    }

    /// <summary>Moves the items to the top, below those that are there already.</summary>
    public void UpdateSorting(IReadOnlyList<CommonItem?> items, float? overrideTime = null)
    {
        double end = overrideTime == UntilReset
            ? double.PositiveInfinity
            : GameTime.time + (overrideTime ?? timePriority);
        foreach (var item in items)
            if (item is not null)
                onTop[item] = Math.Max(end, onTop.GetValueOrDefault(item));
    }

    public void ResetToPriority(IReadOnlyList<CommonItem?> items)
    {
        foreach (var item in items)
            if (item is not null)
                onTop.Remove(item);
    }

    void Sort()
    {
        bool isLong = IsLong;
        order.Clear();
        if (isLong)
        {
            Put(uiResourceList.FindPanel(Wanted));
            foreach (var item in onTop.Keys)
                Put(uiResourceList.FindPanel(item));
        }
        for (int i = 0; i < uiResourceList.Panels.Count; i++)
        {
            var panel = uiResourceList.Panels[i];
            panel.EnableSelect(isLong && onTop.ContainsKey(panel.element));
            Put(panel);
        }
        for (int i = 0; i < order.Count; i++)
            if (order[i].transform.SiblingIndex != i)
                order[i].transform.SiblingIndex = i;
    }

    void Put(UIResourceSlotPanel? panel)
    {
        if (panel is not null && !order.Contains(panel))
            order.Add(panel);
    }
}
