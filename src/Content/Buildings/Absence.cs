using Dunefall.Game.Core.Saving;
using Dunefall.Game.Production;

namespace Dunefall.Content.Buildings;

/// <summary>What the buildings make and sell while the game is closed, as long as their piles have room. Kitchen and
/// shop can only use what is stored there. Thirsty villagers pump their own water.</summary>
static class Absence
{
    public static readonly OfflineEarningsConfig
        KitchenCook = new() { name = "Kitchen Cook", Input = 2, CraftPerSecond = 0.125f },
        KitchenSell = new() { name = "Kitchen Sell", Input = 1, Output = 0, CraftPerSecond = 0.02f },
        WaterFill = new() { name = "Water Fill", CraftPerSecond = 0.15f },
        WaterSell = new() { name = "Water Sell", Output = 0, CraftPerSecond = 0.03f },
        TomatoSell = new() { name = "Tomato Shop Sell", Input = 1, Output = 0, CraftPerSecond = 0.01f };

    public static readonly OfflineEarningsConfig[] All = [KitchenCook, KitchenSell, WaterFill, WaterSell, TomatoSell];

    /// <summary>Adds offline earnings to <paramref name="place"/>, a part of the building. They only run while that
    /// part is active.</summary>
    public static OfflineEarningsModule AddTo(
        SceneObject place, OfflineEarningsConfig pace, ResourcesCargo onto,
        ResourcesCargo? from = null, bool isActive = true)
    {
        var module = new OfflineEarningsModule
        {
            config = pace, GenerateOffline = true,
            input = from is null ? null : new() { cargo = from },
            output = new() { cargo = onto, resource = onto.cargoResourceType },
        };
        place.Add(new SceneObject(pace.name, active: isActive)
        {
            module, new TemplateSaveKeysContainer { keys = { [module] = pace.name } }
        });
        return module;
    }
}
