using System.Collections.Generic;
using Dunefall.Engine.Interface;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Content.Items;

/// Everything that is gathered and carried. A line is all that a new item needs: its key in saves, which never
/// changes, what players call it, and its model.
public static class Item
{
    static readonly List<CommonItem> all = [];

    public static readonly CommonItem
        Cap = New("Cap", "Coin", "i_cap"),
        Sand = New("Sand", "Sand", "i_sand"),
        Wood = New("Wood", "Wood", "i_wood"),
        Stone = New("Stone", "Stone", "i_stone"),
        Iron = New("Iron", "Iron", "i_iron"),
        Plank = New("Plank", "Plank", "i_plank"),
        Glass = New("Glass", "Glass", "i_glass"),
        Lantern = New("Lantern", "Lantern", "i_lantern"),
        Gear = New("Gear", "Gear", "i_gear"),
        Corn = New("Corn", "Corn", "i_corn"),
        Tomato = New("Tomato", "Tomato", "i_tomato"),
        Soup = New("Soup", "Soup", "i_soup"),
        Water = New("Water", "Water", "i_water"),
        Key = New("Key", "Key", "i_key"),
        Plan = New("Plan", "Plan", "i_plan"),
        Seeds = New("Seeds", "Seeds", "i_seeds"),
        HeartSeed = New("Heart Seed", "Heart Seed", "i_heart_seed");

    /// Where the rules and the saves find every item by its key.
    public static readonly InventoryRoot Root = new() { name = "Inventory Root", elements = [.. all, .. Tool.All] };

    static CommonItem New(string key, string displayName, string model)
    {
        var item = new CommonItem { name = key, displayName = displayName, icon = Sprite.Icon(model) };
        item.attachedTemplates.Add("pickup", PickUp.Lying(item, model));
        item.attachedTemplates.Add("view", PickUp.Flying(item, model));
        all.Add(item);
        return item;
    }
}
