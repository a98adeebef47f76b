using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Hud;

/// <summary>Keeps the resource list in order. What has just changed stands on top for a while, and what an open panel asks for
/// until it closes.</summary>
public sealed class UIResourceListSorting : Component
{
    /// <summary>Stays on top until <see cref="ResetToPriority"/>.</summary>
    public const float UntilReset = -1;

    public sealed class SortingOrder(CommonItem item)
    {
        public readonly CommonItem item = item;

        /// <summary>Seconds left on top.</summary>
        public float timePriorityOrder;
    }

    readonly Dictionary<CommonItem, SortingOrder> ordersByItem = [];

    /// <summary>Those on top, the first first.</summary>
    readonly List<SortingOrder> priorityOrders = [];

    CommonItem? wanted;

    public required UIResourceList uiResourceList;
    public required InventoryRoot inventoryRoot;
    public float timePriority = 3;

    /// <summary>The items that come first, in their order; all others follow as they are registered.</summary>
    public List<SortingOrder> sortingOrders = [];

    /// <summary>What the hero has to carry somewhere: it stays right below what is on top, so that he always sees how much he has.</summary>
    public CommonItem? Wanted
    {
        get => wanted;
        set
        {
            wanted = value;
            SortingToOrder();
        }
    }

    protected override void OnCreate()
    {
        DiNodeExternal.Add(this, "");
        foreach (var order in sortingOrders)
            ordersByItem.TryAdd(order.item, order);
        foreach (var element in inventoryRoot.elements)
            if (element is CommonItem item && !uiResourceList.blackList.Contains(item) && !ordersByItem.ContainsKey(item))
                sortingOrders.Add(ordersByItem[item] = new SortingOrder(item));
    }

    protected override void OnStart()
    {
        uiResourceList.onUpdate += item => UpdateSorting([item]);
        SortingToOrder();
    }

    protected override void Update()
    {
        for (int i = priorityOrders.Count - 1; i >= 0; i--)
        {
            var order = priorityOrders[i];
            if (order.timePriorityOrder == UntilReset)
                continue;
            order.timePriorityOrder -= GameTime.deltaTime;
            if (order.timePriorityOrder <= 0)
                ResetOrder(order);
        }
    }

    /// <summary>Puts them on top when not all can be seen at once.</summary>
    public void UpdateSorting(IReadOnlyList<CommonItem?> items, float? overrideTime = null)
    {
        if (uiResourceList.CountSlots <= uiResourceList.countShowSlots || AddToPriority(items, overrideTime))
            SortingToOrder();
    }

    public void ResetToPriority(IReadOnlyList<CommonItem?> items)
    {
        foreach (var item in items)
            if (item is not null && ordersByItem.TryGetValue(item, out var order))
                ResetOrder(order);
    }

    /// <summary>One that is on top already keeps its place and only gets its time anew.</summary>
    bool AddToPriority(IReadOnlyList<CommonItem?> items, float? overrideTime)
    {
        bool isAnyOnTop = false;
        foreach (var item in items)
        {
            if (item is null || uiResourceList.FindPanel(item) is not { } panel || !ordersByItem.TryGetValue(item, out var order))
                continue;
            panel.EnableSelect(true);
            if (overrideTime is not null || order.timePriorityOrder != UntilReset)
                order.timePriorityOrder = overrideTime ?? timePriority;
            isAnyOnTop = true;
            if (!priorityOrders.Contains(order))
                priorityOrders.Add(order);
        }
        return isAnyOnTop;
    }

    void ResetOrder(SortingOrder order)
    {
        priorityOrders.Remove(order);
        order.timePriorityOrder = 0;
        uiResourceList.FindPanel(order.item)?.EnableSelect(false);
        SortingToOrder();
    }

    void SortingToOrder()
    {
        int place = 0;
        foreach (var order in priorityOrders)
            Place(order, ref place);
        var next = wanted is not null ? ordersByItem.GetValueOrDefault(wanted) : null;
        if (next is not null && !priorityOrders.Contains(next))
            Place(next, ref place);
        foreach (var order in sortingOrders)
            if (order != next && !priorityOrders.Contains(order))
                Place(order, ref place);
    }

    void Place(SortingOrder order, ref int place)
    {
        if (uiResourceList.FindPanel(order.item) is { } panel)
            panel.transform.SiblingIndex = place++;
    }
}
