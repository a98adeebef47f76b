using Dunefall.Content.Configuration;
using Dunefall.Content.Effects;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Content.Items;

/// <summary>Every item that the hero can gather and carry. A new item needs only one line here: its key in saves, which
/// must never change, the name that players see, its model, and the sound that it makes on a pile.</summary>
public static class Item
{
    static readonly List<CommonItem> all = [];

    public static readonly CommonItem
        Coin = New("Cap", "Coin", "i_cap", "coin"),
        Sand = New("Sand", "Sand", "i_sand", "throw_sand"),
        Wood = New("Wood", "Wood", "i_wood", "throw_wood"),
        Stone = New("Stone", "Stone", "i_stone", "throw_stone"),
        Iron = New("Iron", "Iron", "i_iron", "throw_metal"),
        Plank = New("Plank", "Plank", "i_plank", "throw_wood"),
        Glass = New("Glass", "Glass", "i_glass", "throw_glass"),
        Lantern = New("Lantern", "Lantern", "i_lantern", "throw_metal"),
        Gear = New("Gear", "Gear", "i_gear", "throw_metal"),
        Corn = New("Corn", "Corn", "i_corn", "throw_soft"),
        Tomato = New("Tomato", "Tomato", "i_tomato", "throw_soft"),
        Soup = New("Soup", "Soup", "i_soup", "throw_soft"),
        Water = New("Water", "Water", "i_water", "throw_soft"),
        Key = New("Key", "Key", "i_key", "throw_metal"),
        Extinguisher = New("Extinguisher", "Extinguisher", "i_extinguisher", "throw_metal"),
        Plan = WithWords(New("Plan", "Blueprint", "i_plan", "throw_soft")),
        Seeds = WithWords(New("Seeds", "Seeds", "i_seeds", "throw_soft")),
        HeartSeed = WithWords(New("Heart Seed", "Heart Seed", "i_heart_seed", "throw_soft"));

    /// <summary>The list of all items, in which the rules and the saves find an item by its key.</summary>
    public static readonly InventoryRoot Root =
        new() { name = "Inventory Root", elements = [.. all, .. Tool.All, .. Lent.All] };

    static CommonItem New(string key, string displayName, string model, string thrown)
    {
        var item = new CommonItem
        {
            name = key, displayName = displayName, localizationKey = Texts.Key("item", key),
            icon = Sprite.Icon(model), throwSounds = [.. AudioClips.FindAll(thrown)],
        };
        item.attachedTemplates.Add("pickup", PickUp.Lying(item, model));
        item.attachedTemplates.Add("cargo", PickUp.Piled(item, model));
        item.attachedTemplates.Add("view", PickUp.Flying(item, model));
        all.Add(item);
        return item;
    }

    /// <summary>Lets the hero say something when he finds the item. The text's key ends with "_says", such as
    /// "item_plan_says".</summary>
    static CommonItem WithWords(CommonItem item)
    {
        var glitter = new Template("Glitter",
            static () => new SceneObject { new FxServiceSpawn { key = EffectList.Sparkles.Name } });
        item.optionalDataArray =
        [
            new Description("words", item.localizationKey + "_says"),
            new SpriteRef("picture", item.icon),
            new TemplateRef("glitter", glitter),
        ];
        return item;
    }
}
