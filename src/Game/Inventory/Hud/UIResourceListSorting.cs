using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Hud;

/// <summary>Keeps the items that matter now in the visible part of a <see cref="UIResourceList"/>, and otherwise
/// changes their order as little as possible. An item that changes out of sight swaps places with the visible one that
/// hasn't changed for the longest time.</summary>
public sealed class UIResourceListSorting : Component
{
    /// <summary>A duration for <see cref="UpdateSorting"/>: the items stay in sight until
    /// <see cref="ResetToPriority"/>.</summary>
    public const float UntilReset = -1;

    /// <summary>The game time in seconds until which each item matters.</summary>
    readonly Dictionary<CommonItem, double> interest = [];

    CommonItem? wanted;

    public required UIResourceList uiResourceList;

    /// <summary>Seconds for which an item matters after its amount has changed.</summary>
    public float timePriority = 3;

    /// <summary>The item that the hero has to bring somewhere. It is always visible, so that the player knows how many
    /// pieces he has.</summary>
    public CommonItem? Wanted
    {
        get => wanted;
        set
        {
            wanted = value;
            BringIntoSight(uiResourceList.FindPanel(value));
        }
    }

    protected override void OnCreate() => DiNodeExternal.Add(this, "");
    protected override void OnStart() => uiResourceList.onUpdate += item => UpdateSorting([item]);

    protected override void Update()
    {
        for (int i = 0; i < uiResourceList.Panels.Count; i++)
            if (uiResourceList.Panels[i] is var panel && UntilWhen(panel) <= GameTime.time)
                panel.EnableSelect(false);
    }

    /// <summary>Moves the items into the visible part. They are highlighted if the list is too long to be seen at
    /// once.</summary>
    public void UpdateSorting(IReadOnlyList<CommonItem?> items, float? overrideTime = null)
    {
        foreach (var item in items)
        {
            if (item is null || uiResourceList.FindPanel(item) is not { } panel)
                continue;
            interest[item] = overrideTime == UntilReset ? double.PositiveInfinity
                : Math.Max(UntilWhen(panel), GameTime.time + (overrideTime ?? timePriority));
            if (uiResourceList.CountSlots > uiResourceList.countShowSlots)
                panel.EnableSelect(true);
            BringIntoSight(panel);
        }
    }

    public void ResetToPriority(IReadOnlyList<CommonItem?> items)
    {
        foreach (var item in items)
            if (item is not null)
                interest.Remove(item);
    }

    double UntilWhen(UIResourceSlotPanel panel) => interest.GetValueOrDefault(panel.element);

    void BringIntoSight(UIResourceSlotPanel? panel)
    {
        if (panel is null || panel.transform.SiblingIndex is var place && place < uiResourceList.countShowSlots)
            return;
        UIResourceSlotPanel? quietest = null;
        foreach (var one in uiResourceList.Panels)
            if (one.transform.SiblingIndex < uiResourceList.countShowSlots && one.element != wanted
                && UntilWhen(one) is var until
                && !double.IsPositiveInfinity(until) && (quietest is null || until < UntilWhen(quietest)))
                quietest = one;
        if (quietest is null)
            return;
        panel.transform.SiblingIndex = quietest.transform.SiblingIndex;
        quietest.transform.SiblingIndex = place;
    }
}
