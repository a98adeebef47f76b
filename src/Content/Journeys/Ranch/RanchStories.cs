/*
 * Holds the ranch's quest lines as fixed lists of steps, written in the order in which the hero is
 * meant to do them. Most steps come from the shared helpers of JourneySteps; the private members
 * below build those that recur only at the ranch. A goal finds its target by the name of a scene
 * object, given as a constant such as StrayDonkey.Boards or as plain text such as "Mill", so a
 * renamed object has to be renamed here too. All lines are built together when the class is first
 * initialised.
 */
using Dunefall.Content.Items;
using Dunefall.Content.Quests;
using static Dunefall.Content.Journeys.JourneySteps;
using static Dunefall.Content.Quests.Deed;
using static Dunefall.Content.Quests.Goal;

namespace Dunefall.Content.Journeys.Ranch;

/// <summary>The steps of all levels of the ranch.</summary>
static class RanchStories
{
    /// <summary>
    /// The order of steps has to fit what the scene does. TameDonkey frees the donkey before it
    /// asks for keys, which suits StrayDonkey.ComeAlongFrom: there the donkey follows the hero
    /// first and runs to its chest once the gate is open as well. Donkey opens the gate first,
    /// which suits BoltFrom, where broken boards alone send the animal off.
    /// </summary>
    public static readonly QuestLine
        Wren = new(
            DigCamp, FindKeys("find_gate_key", showHand: true), OpenGate("open_ranch_gate"),
            new("free_wren", Free("Wren", Destinations.Wren)) { picture = "villager_wren", lookAt = "Wren" },
            new("bring_wood", Build("Mill")) { picture = "i_wood", pause = 6, isPreparation = true },
            new("dig_scarecrow", Have(Item.Seeds, 1))
            {
                picture = "i_seeds", lookAt = "Hall Sand", leadTo = "Seeds Find", lasting = [OfferToGoHome()],
            },
            GoHome("take_wren_home", "villager_wren", Destinations.Wren)),
        Silo = new(
            Arriving(FindKeys("find_dune_key")), OpenGate("open_ranch_gate"),
            new("fell_silo", Break(OldSilo.Name))
            {
                picture = "silo", lookAt = OldSilo.Name, lookMetres = 24, pause = 4,
            },
            new("dig_hens", Break(RanchPrizes.HenChest))
            {
                picture = "hen", lookAt = RanchPrizes.HenChest,
                atStart = [RanchPrizes.CallHens], lasting = [OfferToGoHome()],
            },
            GoHome("go_home")),
        Donkey = new(
            Arriving(FindKeys("find_keys", 2)), OpenGate("open_ranch_gate"),
            FreeDonkey(pause: 4), DigDonkey("D1"), GoHome("go_home")),
        Barn = new(
            Arriving(FindKeys("find_barn_key", at: "Barn Doors")), BreakBarricade, SmashHarvesters(pause: 3),
            new("open_barn", Build("Barn Doors")) { picture = "barn", pause = 5 },
            OpenChest, GoHome("go_home")),
        HungryHens = new(
            new("fell_silo", Break(OldSilo.Name))
            {
                picture = "silo", lookAt = OldSilo.Name, lookMetres = 24, pause = 3,
            },
            FindKeys("find_gate_key"), OpenGate("open_ranch_gate"),
            new("feed_hens", Build(Ranch.HungryHens.Trough))
            {
                picture = "hen", lookAt = Ranch.HungryHens.Trough, pause = 4,
            },
            new("hen_chest", Break(Ranch.HungryHens.SatOn)) { picture = "i_chest", lasting = [OfferToGoHome()] },
            GoHome("go_home")),
        TameDonkey = new(
            FreeDonkey(pause: 1), FindKeys("find_keys", 2),
            OpenGate("open_ranch_gate", pause: 3), DigDonkey("D3"), GoHome("go_home")),
        Carousel = new(
            Arriving(FindKeys("find_winding_key", at: Ranch.Carousel.Name)), BreakBarricade,
            new("dig_roof", Clear(Ranch.Carousel.Sand)) { picture = "carousel", lookAt = Ranch.Carousel.Sand },
            new("wind_up", Build(Ranch.Carousel.Name))
            {
                picture = "winding_key", pause = Ranch.Carousel.SecondsToWatch,
            },
            OpenChest, GoHome("go_home"));

    /// <summary>
    /// Barn and Carousel each get a new step, because this is a property and not a stored value. A
    /// static field down here would still be unset while the quest lines above are built, since
    /// static initialisers run from top to bottom.
    /// </summary>
    static Step BreakBarricade => new("break_barricade", Break(Doors.Name)) { picture = "nailed_boards" };

    /// <summary>Breaking three wrecked engines makes a chain drop at the barn. The pause gives the player time to
    /// watch.</summary>
    static Step SmashHarvesters(float pause) =>
        new("smash_harvesters", Break("Wreck Things", 3)) { picture = "engine", pause = pause };

    /// <summary>
    /// The goal and the pointer name the boards, which the hero has to break, while the camera
    /// looks at the donkey behind them. Donkey pauses for 4 and TameDonkey for only 1.
    /// </summary>
    static Step FreeDonkey(float pause) =>
        new("free_donkey", Break(StrayDonkey.Boards))
        {
            picture = "donkey", lookAt = StrayDonkey.Name, pause = pause, pointAt = StrayDonkey.Boards
        };

    /// <summary>The step in which the hero digs for the chest that the donkey has smelt.</summary>
    static Step DigDonkey(string chest) =>
        new("dig_donkey", Break(chest)) { picture = "i_chest", lookAt = chest, lasting = [OfferToGoHome()] };
}
