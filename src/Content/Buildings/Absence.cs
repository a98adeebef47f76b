using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Production;

namespace Dunefall.Content.Buildings;

/// What goes on at the buildings while nobody plays, as long as there is room. Sellers need no goods for it.
static class Absence
{
    public static readonly OfflineEarningsConfig
        // Everything that lies there.
        KitchenCook = new() { name = "Kitchen Cook", Input = 2 },
        KitchenSell = new() { name = "Kitchen Sell", Output = 0, CraftPerSecond = 0.02f },
        WaterFill = new() { name = "Water Fill", CraftPerSecond = 0.15f },
        WaterSell = new() { name = "Water Sell", Output = 0, CraftPerSecond = 0.03f },
        TomatoSell = new() { name = "Tomato Shop Sell", Output = 0, CraftPerSecond = 0.01f };

    public static readonly OfflineEarningsConfig[] All = [KitchenCook, KitchenSell, WaterFill, WaterSell, TomatoSell];

    /// Where it lies is where it goes on: nothing happens at a building that doesn't stand.
    public static OfflineEarningsModule Goes(SceneObject place, OfflineEarningsConfig pace, ResourcesCargo onto, ResourcesCargo? from = null, bool isActive = true)
    {
        var module = new OfflineEarningsModule
        {
            config = pace, GenerateOffline = from is null, input = from is null ? null : new() { cargo = from }, output = new() { cargo = onto, resource = onto.cargoResourceType },
        };
        place.Add(new SceneObject(pace.name, active: isActive) { module, new TemplateSaveKeysContainer { keys = { [module] = pace.name } } });
        return module;
    }
}
