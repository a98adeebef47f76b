using Dunefall.Content.Buildings;
using Dunefall.Content.Gifts;
using Dunefall.Content.Items;
using Dunefall.Content.Journeys;
using Dunefall.Content.People;
using Dunefall.Content.Playground;
using Dunefall.Content.Quests;
using Dunefall.Content.Recipes;
using Dunefall.Content.Store;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Skills;
using Dunefall.Game.Production;
using Dunefall.Game.Remote.Tables;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Content.Configuration;

/// <summary>Connects the tables in assets/remote with the settings that they tune. See docs/tune-a-number.md.</summary>
public static class Tables
{
    static Tables() => LockKinds.Register();

    public static SceneObject Compose() => new("Tables")
    {
        new LocalizationInit(),
        new RemoteConfigs
        {
            configs =
            [
                new TableDataPlovexImporter { plovexFieldName = "playerJson", targetsList = [HeroWork.BareHands] },
                new EquipmentItemTable.Importer
                {
                    plovexFieldName = "equipmentItemJson", targetsList = [Tool.Hoover, Tool.Pickaxe, .. Lent.All]
                },
                new TableSkillsPlovexImporter { plovexFieldName = "skillsJson", targetsList = [.. Training.Skills] },
                new RecipeTable.Importer { plovexFieldName = "toolsRecipeJson", targetsList = [.. Recipe.Tools] },
                new RecipeTable.Importer { plovexFieldName = "buildingsRecipeJson", targetsList = [.. Recipe.Buildings] },
                new RecipeTable.Importer { plovexFieldName = "craftTableRecipesJson", targetsList = [.. Craft.Recipes.recipesCollection] },
                new TableDataPlovexImporter { plovexFieldName = "rewardSkipTimerJson", targetsList = [Recipe.Wait, Craft.Queue] },
                new TableDataPlovexImporter { plovexFieldName = "resourceCargosJson", targetsList = [.. Storage.All] },
                new TableDataPlovexImporter { plovexFieldName = "kitchenLevelsJson", targetsList = [KitchenSite.Menu] },
                new TableDataPlovexImporter
                {
                    plovexFieldName = "waterCollectorLevelsJson", targetsList = [WaterBasinSite.Prices]
                },
                new TableDataPlovexImporter { plovexFieldName = "offlineEarnings", targetsList = [.. Absence.All] },
                new TableDataPlovexImporter { plovexFieldName = "questsGemsGiveCountJson", targetsList = [VillageStory.Line.Gems] },
                new TableDataPlovexImporter { plovexFieldName = "expeditionEnergy", targetsList = [Destinations.Energy] },
                new TableDataPlovexImporter { plovexFieldName = "expeditionsJson", targetsList = [.. Destinations.Places] },
                new TableDataPlovexImporter { plovexFieldName = "sandPresetConfigJson", targetsList = [Destinations.Sand] },
                new TableDataPlovexImporter { plovexFieldName = "iapPurchasesJson", targetsList = [Prices.Packs] },
                new TableDataPlovexImporter { plovexFieldName = "gemsCurrencyJson", targetsList = [Prices.InGems] },
                new TableDataPlovexImporter { plovexFieldName = "videoSkipJson", targetsList = [.. Films.All] },
                new TableDataPlovexImporter { plovexFieldName = "goldChestRewardJson", targetsList = [GoldChestPlace.Config] },
                new TableDataPlovexImporter
                {
                    plovexFieldName = "factoriesJson", importTarget = ImportTarget.ToScene,
                    importTargetTypeFilters = [typeof(FactoryBase)],
                },
            ],
        },
    };
}
