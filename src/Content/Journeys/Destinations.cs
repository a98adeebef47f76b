using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Energy;
using Dunefall.Game.Expeditions.Levels;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Content.Journeys;

/// <summary>The places to which the hero can travel, what a journey costs, and the finds that exist only
/// once.</summary>
public static class Destinations
{
    static readonly List<ExpeditionTreasureType> treasures = [];

    public static readonly ExpeditionTreasureType
        Wren = Treasure("Wren"),
        Seeds = Treasure("Seeds", Item.Seeds),
        Donkey = Treasure("Donkey", before: static () => Loneranch!.Level >= 2),
        Hay = Treasure("Hay", before: static () => Loneranch!.Level >= 3),
        Hugo = Treasure("Hugo"),
        Nils = Treasure("Nils", before: static () => Hugo!.IsComplete),
        HeartSeed = Treasure("Heart Seed", Item.HeartSeed);

    public static readonly ExpeditionData
        Loneranch = new()
        {
            name = "Loneranch", expeditionName = "LONERANCH",
            expeditionLocalizationKey = "exp_loneranch", scene = new(SceneNames.Farm),
            energyRequired = 1, showsSteps = false,
            maxLevels = Plans.Ranch.Length, LevelGoals = Array.ConvertAll(Plans.Ranch, GoalOf),
            LevelThemes = Array.ConvertAll(Plans.Ranch, static plan => plan.Theme),
            DefaultAvailableResources = [Item.Wood, Item.Corn, Item.Iron, Item.Gear],
            EventsLevelsData =
            [
                Visit(Plans.Wren, Item.Wood, Item.Corn, Item.Iron, Item.Gear, Item.Seeds),
            ],
        },
        Station = new()
        {
            name = "Station", expeditionName = "OLD STATION", expeditionLocalizationKey = "exp_station",
            scene = new(SceneNames.Station), energyRequired = 2,
            maxLevels = Plans.Station.Length, LevelGoals = Array.ConvertAll(Plans.Station, GoalOf),
            LevelThemes = Array.ConvertAll(Plans.Station, static plan => plan.Theme),
            DefaultAvailableResources = [Item.Iron, Item.Stone, Item.Gear],
            EventsLevelsData =
            [
                Visit(Plans.Hugo, Item.Iron, Item.Stone, Item.Gear),
                Visit(Plans.Heart, Item.Iron, Item.Stone, Item.Gear),
            ],
        };

    public static readonly ExpeditionData[] Places = [Loneranch, Station];
    public static IReadOnlyList<ExpeditionTreasureType> Treasures => treasures;

    public static readonly ExpeditionEnergy Energy = new()
    {
        name = "Expedition Energy", maxEnergy = 5, restoreEnergyRV = 2, restoreEnergyGems = 5, restoreTimeSec = 600,
    };

    /// <summary>All items that the hero can bring home from journeys, from the most common to the rarest.</summary>
    public static readonly CommonItem[] Finds =
        [Item.Wood, Item.Stone, Item.Corn, Item.Plank, Item.Iron, Item.Gear, Item.Lantern, Item.Seeds, Item.HeartSeed];

    /// <summary>The three kinds of sand on journeys. Heavier sand is darker and gives more.</summary>
    public static readonly SandPresetsConfig Sand = new()
    {
        name = "Sand Presets",
        presets =
        [
            new() { name = "Soft" },
            new() { name = "Coarse", SandMaterial = Colour.Hex("#EBC8A8"), SandWeight = 2, SanResModifier = 1.5f },
            new() { name = "Heavy", SandMaterial = Colour.Hex("#BC9084"), SandWeight = 3, SanResModifier = 2 },
        ],
    };

    static ExpeditionTreasureType Treasure(string name, CommonItem? item = null, Func<bool>? before = null)
    {
        var treasure = new ExpeditionTreasureType
        {
            name = name, canBeCompleteWithoutGoal = true, item = item, wasFoundBefore = before ?? (static () => false),
        };
        treasures.Add(treasure);
        return treasure;
    }

    /// <summary>Returns the goal of a level. It has the name of the level's first aim, and lists all aims as its
    /// parts.</summary>
    static ExpeditionGoalData GoalOf(Plan level)
    {
        var parts = Array.ConvertAll(level.Aims, static aim => new ExpeditionGoalData
        {
            GoalName = aim.Text, GoalNameLocalizationKey = aim.Key,
            Icon = Sprite.Icon(aim.Picture), Treasures = aim.Find is { } find ? [find] : [],
        });
        return new()
        {
            GoalName = parts[0].GoalName,
            GoalNameLocalizationKey = parts[0].GoalNameLocalizationKey, Icon = parts[0].Icon,
            Treasures = [.. parts.SelectMany(static part => part.Treasures)], Parts = parts,
            // The last step, the way home, belongs to no goal.
            questsCount = level.Story.Steps.Count - 1,
        };
    }

    static ExpeditionLevelData Visit(Plan plan, params List<CommonItem> finds) =>
        new() { Label = plan.Name, GoalData = GoalOf(plan), ResourcesData = { AvailableResources = finds } };
}
