using Dunefall.Content.Items;
using Dunefall.Content.Quests;
using static Dunefall.Content.Journeys.JourneySteps;
using static Dunefall.Content.Quests.Deed;
using static Dunefall.Content.Quests.Goal;

namespace Dunefall.Content.Journeys;

/// <summary>What the hero does at the station, visit by visit.</summary>
static class StationStories
{
    public static readonly QuestLine
        Hugo = new(
            DigCamp,
            new("find_extinguisher", Have(Item.Extinguisher, 1, Doors.Name)) { picture = "i_extinguisher" },
            FindKeys("find_wagon_key", at: "Wagon"),
            new("put_out_fire", Gone(Doors.Fire)) { picture = "i_extinguisher" },
            new("free_hugo", Free("Hugo"), Free("Nils")) { picture = "villager_hugo", show = "Hugo" },
            new("bring_iron", Build("Engine"))
            {
                picture = "i_iron", pause = StationPrizes.SecondsOfLamps,
                lasting = [Found(Destinations.Hugo), ReachedAfter(StationPrizes.SecondsOfLamps)],
            },
            GoHome("take_them_home", "villager_hugo")),
        Heart = new(
            DigCamp, FindKeys("find_keys", 3), OpenGate("open_station_gate"),
            new("take_heart_seed", Have(Item.HeartSeed, 1))
            {
                picture = "i_heart_seed", show = "Platform Goal", pause = StationPrizes.SecondsOfGreen,
                lasting = [Found(Destinations.HeartSeed), ReachedAfter(StationPrizes.SecondsOfGreen)],
            },
            GoHome("bring_seed_home", "i_heart_seed")),
        Wagon = new(
            DigCamp, FindKeys("find_keys", 2), OpenGate("open_station_gate"),
            new("dig_last_dune", Clear("Dune Sand")) { picture = "i_sand" },
            new("open_wagon", Break("Wagon Boards")) { picture = "wagon", pause = StationPrizes.SecondsOfTable },
            OpenChest, GoHome("go_home"));

    public static QuestLine Signal(string key) => new(
        DigCamp, FindKeys(key),
        new("find_iron", Have(Item.Iron, 10)) { picture = "i_iron" },
        OpenGate("open_station_gate"),
        new("repair_signal", Build("Signal")) { picture = "signal_arm", pause = 4 },
        new("dig_track", Clear("Hall Sand"))
        {
            picture = "i_sand", pause = StationPrizes.SecondsOfHandcar, lasting = [ReachedAfter(StationPrizes.SecondsOfHandcar)],
        },
        GoHome("go_home"));
}
