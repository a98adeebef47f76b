using Dunefall.Content.Mining;
using Dunefall.Game.Places.Spawns;
using static Dunefall.Content.Journeys.Plan.Grain;

namespace Dunefall.Content.Journeys;

/// <summary>All levels, a line each; see <see cref="Plan"/> for how to read them.</summary>
static class Plans
{
    static readonly (string key, string text, string picture)
        Silo = ("goal_ranch_1", "Fell the old silo", "silo"),
        Donkey = ("goal_ranch_2", "Free the stray donkey", "donkey"),
        Barn = ("goal_ranch_3", "Open the gold chest in the barn", "barn"),
        Signal = ("goal_station_1", "Repair the signal", "signal_arm"),
        Wagon = ("goal_station_2", "Open the gold chest in the wagon", "wagon");

    public static readonly Plan
        Wren = new("Wren", " H ", "SPG", " CD")
        {
            IsStory = true, Keys = "S", Chests = [("C1", Chest.Blue), ("D1", Chest.Green), ("G1", Chest.Green), ("H1", Chest.Green)],
            Prize = RanchPrizes.Wren, Story = RanchStories.Wren, Goal = ("goal_wren", "Find Wren", "villager_wren"),
        },
        Hugo = new("Hugo", " HW", "DPS", " CG")
        {
            IsStory = true, Sand = Coarse, Door = DoorType.FiredCart, Extinguisher = 'S', Keys = "D",
            Chests = [("C1", Chest.Blue), ("G1", Chest.Blue), ("D1", Chest.Green), ("D3", Chest.Green), ("W1", Chest.Gold)],
            Prize = StationPrizes.Hugo, Story = StationStories.Hugo, Goal = ("goal_hugo", "Find Hugo", "villager_hugo"),
        },
        Heart = new("Heart", " HW", "GPS", " CD")
        {
            IsStory = true, Sand = Heavy, Door = DoorType.GateThreeKeys, Keys = "GSD",
            Chests = [("C1", Chest.Blue), ("S1", Chest.Blue), ("D1", Chest.Green), ("W1", Chest.Green), ("H2", Chest.Gold)],
            Prize = StationPrizes.Heart, Story = StationStories.Heart, Goal = ("goal_heart", "Take the Heart Seed", "i_heart_seed"),
        };

    public static readonly Plan[] Ranch =
    [
        new("Ranch 1", " H ", "DPG", "SC ")
        {
            Keys = "D", Chests = [("C1", Chest.White), ("G1", Chest.White), ("D1", Chest.Green)],
            Prize = RanchPrizes.Silo, Story = RanchStories.Silo("find_dune_key"), Goal = Silo,
        },
        new("Ranch 2", "WHD", "GPS", " C ")
        {
            Door = DoorType.GateTwoKeys, Keys = "GS", Chests = [("C1", Chest.Blue), ("D1", Chest.Green), ("W1", Chest.Green)],
            Prize = RanchPrizes.Donkey("D1"), Story = RanchStories.Donkey("D1"), Goal = Donkey,
        },
        new("Ranch 3", "WH ", "DPG", "SC ")
        {
            Sand = Coarse, Door = DoorType.BreakbleObject, Keys = "D",
            Chests = [("C1", Chest.Blue), ("G1", Chest.Blue), ("D2", Chest.Green), ("W1", Chest.Green)],
            Prize = RanchPrizes.Barn(engines: -1), Story = RanchStories.Barn, Goal = Barn,
        },
        new("Ranch 4", " H ", "GPD", " CS")
        {
            Keys = "S", Chests = [("C1", Chest.White), ("D2", Chest.White), ("S2", Chest.Green)],
            Prize = RanchPrizes.Silo, Story = RanchStories.Silo("find_gate_key"), Goal = Silo,
        },
        new("Ranch 5", "DHW", "SPG", " C ")
        {
            Door = DoorType.GateTwoKeys, Keys = "SG", Chests = [("C1", Chest.Blue), ("D3", Chest.Green), ("W2", Chest.Green)],
            Prize = RanchPrizes.Donkey("D3"), Story = RanchStories.Donkey("D3"), Goal = Donkey,
        },
        new("Ranch 6", " HW", "GPD", " CS")
        {
            Sand = Coarse, Door = DoorType.BreakbleObject, Keys = "S",
            Chests = [("C1", Chest.Blue), ("S2", Chest.Blue), ("D3", Chest.Green), ("W2", Chest.Green)],
            Prize = RanchPrizes.Barn(engines: 1), Story = RanchStories.Barn, Goal = Barn,
        },
    ];

    public static readonly Plan[] Station =
    [
        new("Station 1", " H ", "WPS", "DCG")
        {
            Sand = Coarse, Keys = "G", Chests = [("C1", Chest.Blue), ("D1", Chest.Green), ("H2", Chest.Green)],
            Prize = StationPrizes.Signal, Story = StationStories.Signal("find_ore_key"), Goal = Signal,
        },
        new("Station 2", "DHW", "SPG", " C ")
        {
            Sand = Heavy, Door = DoorType.GateTwoKeys, Keys = "SG",
            Chests = [("C1", Chest.Blue), ("S1", Chest.Green), ("D1", Chest.Green), ("W1", Chest.Green)],
            Prize = StationPrizes.Wagon, Story = StationStories.Wagon, Goal = Wagon,
        },
        new("Station 3", " H ", "SPW", "GCD")
        {
            Sand = Coarse, Keys = "D", Chests = [("C1", Chest.Blue), ("S2", Chest.Green), ("H2", Chest.Green)],
            Prize = StationPrizes.Signal, Story = StationStories.Signal("find_dune_key"), Goal = Signal,
        },
        new("Station 4", "WHD", "GPS", " C ")
        {
            Sand = Heavy, Door = DoorType.GateTwoKeys, Keys = "GS",
            Chests = [("C1", Chest.Blue), ("S2", Chest.Green), ("D3", Chest.Green), ("W2", Chest.Green)],
            Prize = StationPrizes.Wagon, Story = StationStories.Wagon, Goal = Wagon,
        },
    ];

    public static readonly Plan[] StoryOfRanch = [Wren], StoryOfStation = [Hugo, Heart];
}
