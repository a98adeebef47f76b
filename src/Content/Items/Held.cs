using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Content.Items;

/// <summary>Things that villagers hold while they do something. The hero can't own them.</summary>
public static class Held
{
    public static readonly EquipmentItem
        Bottle = New("bottle"),
        Bowl = New("bowl"),
        Ladle = New("ladle"),
        Wrench = New("wrench"),
        Pickaxe = New("pickaxe_2"),
            Hammer = New("hammer"),
        Broom = New("broom"),
        Drum = New("drum"),
        Stick = New("stick"),
        Basket = New("basket"),
        CornBasket = New("basket_corn");

    static EquipmentItem New(string model) =>
        new() { name = "Held " + model, type = EquipmentItemType.Tool, tiers = [Tool.Tier(model)] };
}
