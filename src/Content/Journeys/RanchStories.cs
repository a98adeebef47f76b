/*
 * Lists the steps of the ranch visits whose scenes RanchPrizes builds. Wren and Barn are fixed,
 * while Donkey and Silo are methods that build a new line around the chest or key they are given.
 * Goals find their targets by name, so the texts here must equal the object names there.
 */
using Dunefall.Content.Items;
using Dunefall.Content.Quests;
using static Dunefall.Content.Journeys.JourneySteps;
using static Dunefall.Content.Quests.Deed;
using static Dunefall.Content.Quests.Goal;

namespace Dunefall.Content.Journeys;

/// <summary>What the hero does at the ranch, visit by visit.</summary>
static class RanchStories
{
    /// <summary>
    /// Barn asks for the wrecks before the doors because RanchPrizes.Chained keeps the lock out of
    /// reach until three are broken.
    /// </summary>
    public static readonly QuestLine
        Wren = new(
            DigCamp, FindKeys("find_gate_key"), OpenGate("open_ranch_gate"),
            new("free_wren", Free("Wren")) { picture = "villager_wren", show = "Wren" },
            new("bring_wood", Build("Mill")) { picture = "i_wood", pause = 6 },
            new("dig_scarecrow", Have(Item.Seeds, 1))
            {
                picture = "i_seeds", show = "Hall Sand", lead = "Hall Sand", lasting = [Found(Destinations.Wren), Found(Destinations.Seeds), Reached],
            },
            GoHome("take_wren_home", "villager_wren")),
        Barn = new(
            DigCamp, FindKeys("find_barn_key", at: "Barn Doors"),
            new("break_barricade", Break(Doors.Name)) { picture = "plank_wall" },
            new("smash_harvesters", Break("Wreck Things", 3)) { picture = "iron_wreck_1" },
            new("open_barn", Build("Barn Doors")) { picture = "barn", pause = 5 },
            OpenChest, GoHome("go_home"));

    /// <summary>The donkey has smelt that chest.</summary>
    public static QuestLine Donkey(string chest) => new(
        DigCamp, FindKeys("find_keys", 2), OpenGate("open_ranch_gate"),
        new("free_donkey", Break("Pen Fence")) { picture = "donkey", show = "donkey", pause = 4, deeds = [PointAt("Pen Fence")] },
        new("dig_donkey", Break(chest)) { picture = "i_chest", show = chest, lasting = [Reached] },
        GoHome("go_home"));

    /// <summary>
    /// The silo falls before the digging starts, since that next step calls the hens to the sand
    /// through RanchPrizes.CallHens. The key's text goes to FindKeys unchanged.
    /// </summary>
    public static QuestLine Silo(string key) => new(
        DigCamp, FindKeys(key), OpenGate("open_ranch_gate"),
        new("fell_silo", Break("Old Silo")) { picture = "silo", show = "Old Silo", distance = 24, pause = 5 },
        new("dig_hens", Clear("Hall Sand")) { picture = "hen", show = "Hall Sand", deeds = [RanchPrizes.CallHens], lasting = [Reached] },
        GoHome("go_home"));
}
