/*
 * Describes the levels of the ranch and the station as fixed data, with two lists for ordinary
 * visits and two for visits of the story. Nothing is built when these values are set: camps and
 * prizes are kept as delegates. Plan.Cell later turns each letter into a chunk with its chests,
 * key and door, and Plan.Steps adds the aims and the story once the cells stand. The letters in
 * Keys, Chests and KeyInDune must therefore match letters in the three rows of the same plan.
 */
using Dunefall.Content.Items;
using Dunefall.Content.Journeys.Ranch;
using Dunefall.Content.Journeys.Station;
using Dunefall.Content.Mining;
using Dunefall.Game.Places.Spawns;
using static Dunefall.Content.Journeys.Plan.Grain;
using static Dunefall.Content.Quests.Goal;

namespace Dunefall.Content.Journeys;

/// <summary>All levels of all places. <see cref="Plan"/> explains how to read them.</summary>
static class Plans
{
    /// <summary>
    /// Each row needs exactly three characters, blanks included, because Plan's indexer picks a
    /// cell by position. In Wren, cell 4 is 4 / 3 = 1, the middle row, and 4 % 3 = 1, so P; cell 7
    /// north of it is H. The passage stands directly south of the hall in each plan, since only P
    /// opens to the northern row. Keys and extinguishers lie in the lower two rows, or the hero
    /// would need to pass the door to fetch what opens it. These three plans set no Theme, so it
    /// falls back to their name.
    /// </summary>
    public static readonly Plan
        Wren = new("Wren", " H ", "SPG", " CD")
        {
            Camp = RanchCamps.FallenWheel, IsCampBuried = true, IsStory = true, Keys = "S",
            Chests = [("C1", Chest.Blue), ("D1", Chest.Green), ("G1", Chest.Green), ("H1", Chest.Green)],
            Prize = RanchPrizes.Wren, Story = RanchStories.Wren,
            Aims =
            [
                new("goal_wren", "Find Wren", "villager_wren", Free("Wren")) { Find = Destinations.Wren, Who = "Wren" },
                new("goal_seeds", "Dig up the seeds", "i_seeds", Have(Item.Seeds, 1)) { Find = Destinations.Seeds },
            ],
        },
        Hugo = new("Hugo", " HW", "DPS", " CG")
        {
            Camp = StationCamps.FallenSignal, IsCampBuried = true, IsStory = true,
            Sand = Coarse, Door = DoorType.FiredCart, Extinguisher = 'S', Keys = "D",
            Chests = [("C1", Chest.Blue), ("G1", Chest.Blue), ("D1", Chest.Green), ("D3", Chest.Green),
                ("W1", Chest.Gold)],
            Prize = StationPrizes.Hugo, Story = StationStories.Hugo,
            Aims =
            [
                new("goal_hugo", "Find Hugo", "villager_hugo", Free("Hugo")) { Find = Destinations.Hugo, Who = "Hugo" },
                new("goal_nils", "Find Nils", "villager_nils", Free("Nils")) { Find = Destinations.Nils, Who = "Nils" },
            ],
        },
        Heart = new("Heart", " HW", "GPS", " CD")
        {
            Camp = StationCamps.WaitingPlace, IsStory = true, Sand = Heavy,
            Door = DoorType.GateThreeKeys, Keys = "GSD", KeyInDune = "D2",
            Chests = [("G1", Chest.Blue), ("S1", Chest.Blue), ("D1", Chest.Green), ("W1", Chest.Green),
                ("H2", Chest.Gold)],
            Prize = StationPrizes.Heart, Story = StationStories.Heart,
            Aims =
            [
                new("goal_heart", "Take the Heart Seed", "i_heart_seed", Have(Item.HeartSeed, 1))
                {
                    // Find ties the aim to something that the village can still lack. Here it
                    // doesn't decide whether felled things grow back, because IsStory alone
                    // already makes GrowsBack true.
                    Find = Destinations.HeartSeed
                },
            ],
        };

    /// <summary>
    /// Neighbours in this list have different themes, and so do the last and the first; keep that
    /// when adding or moving a level. The number of letters in Keys fits the door: one for a plain
    /// gate, two for GateTwoKeys. In Ranch 5, "D3" stands in the camp, the chests and the aim, so
    /// all three have to change together.
    /// </summary>
    public static readonly Plan[] Ranch =
    [
        new("Ranch 1", " H ", "GP ", "DC ")
        {
            // The dune's key is at D3 because a chest already takes D1. Chest places count from
            // one here but from zero in the chunk, so "H3" becomes index 2 in the hall.
            Theme = "silo", Camp = RanchCamps.HenYard, Keys = "D", KeyInDune = "D3",
            Chests = [("G1", Chest.White), ("H3", Chest.Gold), ("D1", Chest.Green)],
            Prize = RanchPrizes.Silo, Story = RanchStories.Silo,
            Aims = [new("goal_ranch_1", "Knock down the old silo", "silo", Break(OldSilo.Name))],
        },
        new("Ranch 2", "HDW", "PSG", " C ")
        {
            Theme = "donkey", Camp = RanchCamps.BrokenPen, Door = DoorType.GateTwoKeys, Keys = "SG",
            Chests = [("S1", Chest.Blue), ("D1", Chest.Gold), ("W1", Chest.Green)],
            Prize = RanchPrizes.Donkey, Story = RanchStories.Donkey,
            Aims =
            [
                new("goal_ranch_2", "Free the stray donkey", "donkey", Break(StrayDonkey.Boards))
                {
                    // This level isn't part of the story, so Find decides GrowsBack: wood and iron
                    // return until the donkey's find is complete. An aim without Find, as in Ranch
                    // 1, never makes them return.
                    Find = Destinations.Donkey, Who = StrayDonkey.Name
                },
            ],
        },
        new("Ranch 3", " WH", "GDP", " CS")
        {
            Theme = "boards", Camp = RanchCamps.LostLoad, Sand = Coarse,
            Door = DoorType.BreakbleObject, Keys = "D", Lock = "barn",
            Chests = [("S1", Chest.Blue), ("G1", Chest.Blue), ("D2", Chest.Green), ("W1", Chest.Green)],
            Prize = HayCart.BehindDoors, Story = RanchStories.Barn,
            Aims =
            [
                new("goal_hay", "Fetch hay for the donkey", "hay", Build("Barn Doors")) { Find = Destinations.Hay },
            ],
        },
        new("Ranch 4", "H  ", "PGD", "SC ")
        {
            Theme = "silo", Camp = RanchCamps.Silo, Keys = "C", Chests = [("D2", Chest.White), ("S2", Chest.Green)],
            Prize = HungryHens.In, Story = RanchStories.HungryHens,
            Aims = [new("goal_ranch_4", "Feed the hens", "hen", Build(HungryHens.Trough))],
        },
        new("Ranch 5", "DH ", "GPW", " CS")
        {
            Theme = "donkey", Camp = static () => RanchCamps.Donkey("D3"), Door = DoorType.GateTwoKeys, Keys = "GW",
            Chests = [("G1", Chest.Blue), ("D3", Chest.Treasure), ("W2", Chest.Green)],
            Prize = static _ => { }, Story = RanchStories.TameDonkey,
            Aims = [new("goal_ranch_5", "Dig where the donkey waits", "donkey", Break("D3"))],
        },
        new("Ranch 6", " HW", "SPG", "DC ")
        {
            Theme = "boards", Camp = RanchCamps.Carpenter, Sand = Coarse,
            Door = DoorType.BreakbleObject, Keys = "S", Lock = "carousel",
            Chests = [("D1", Chest.Blue), ("S2", Chest.Blue), ("D3", Chest.Green), ("W2", Chest.Green)],
            Prize = Carousel.In, Story = RanchStories.Carousel,
            Aims = [new("goal_ranch_6", "Wind up the merry-go-round", "carousel", Build(Carousel.Name))],
        },
    ];

    /// <summary>
    /// Themes alternate between signal and wagon, so no neighbours match. Station 3 has no Keys,
    /// yet HidesAnything is still true through its extinguisher in the camp. Station 4 sets Door to
    /// None explicitly, because leaving it out would give a gate.
    /// </summary>
    public static readonly Plan[] Station =
    [
        new("Station 1", " DH", "GWP", " CS")
        {
            // The row " DH" makes IsHallBesideDune true. The dune is in the northern row here,
            // behind the passage, so the key lies with the wrecks, straight north of the camp.
            Theme = "signal", Camp = StationCamps.Siding, Sand = Coarse, Keys = "W",
            Chests = [("S1", Chest.Blue), ("D1", Chest.Green), ("H2", Chest.Gold)],
            Prize = StationPrizes.Signal, Story = StationStories.Signal,
            Aims = [new("goal_station_1", "Repair the signal", "signal_arm", Build("Signal"))],
        },
        new("Station 2", "HW ", "PDG", "SC ")
        {
            Theme = "wagon", Camp = StationCamps.Picnic, Sand = Heavy,
            Door = DoorType.GateTwoKeys, Keys = "DG", KeyInDune = "D1",
            Chests = [("G1", Chest.Blue), ("S1", Chest.Green), ("D3", Chest.Green), ("W1", Chest.Green)],
            Prize = StationPrizes.Rockets, Story = StationStories.Wagon,
            Aims = [new("goal_station_2", "Set off the fireworks", "rocket_1", Break(Cells.GoldChest))],
        },
        new("Station 3", " SH", " GP", "DC ")
        {
            Theme = "signal", Camp = StationCamps.FireBrigade,
            Sand = Coarse, Door = DoorType.FiredCart, Extinguisher = 'C',
            Chests = [("S2", Chest.Green), ("H2", Chest.Green)],
            Prize = StationPrizes.Freight, Story = StationStories.Freight,
            Aims = [new("goal_station_3", "Put out the fire", "i_extinguisher", GetRidOf(Doors.Fire))],
        },
        new("Station 4", "WHG", "SPD", " C ")
        {
            Theme = "wagon", Camp = StationCamps.EmptyManger, Sand = Heavy,
            Door = DoorType.None, Keys = "D", KeyInDune = "D2",
            Chests = [("P1", Chest.Blue), ("S2", Chest.Green), ("D3", Chest.Green), ("W2", Chest.Green)],
            Prize = StationPrizes.Diner, Story = StationStories.Diner,
            Aims = [new("goal_station_4", "Dig through to the station", "i_sand", GoTo(Cells.Prize, withinMetres: 8))],
        },
    ];

    /// <summary>
    /// The story lists must stay below the plans they name: static fields are set in the order of
    /// the text, so above them they would hold null.
    /// </summary>
    public static readonly Plan[] StoryOfRanch = [Wren];
    /// <summary>
    /// Holds the same Plan objects as the fields, not copies.
    /// </summary>
    public static readonly Plan[] StoryOfStation = [Hugo, Heart];
}
