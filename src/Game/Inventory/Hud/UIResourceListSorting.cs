using System;
using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Hud;

/// <summary>Keeps in sight what matters, and everything else where the player looks for it: only what changes out of
/// sight takes the place of what has been quiet longest. What is new comes last.</summary>
public sealed class UIResourceListSorting : Component
{
    /// <summary>Stays in sight until <see cref="ResetToPriority"/>.</summary>
    public const float UntilReset = -1;

    /// <summary>Until when an item is of interest.</summary>
    readonly Dictionary<CommonItem, double> interest = [];

    CommonItem? wanted;

    public required UIResourceList uiResourceList;

    /// <summary>So many seconds after a change.</summary>
    public float timePriority = 3;

    /// <summary>What the hero has to carry somewhere: he always sees how much he has.</summary>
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

    /// <summary>They are marked when not all can be seen at once.</summary>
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
