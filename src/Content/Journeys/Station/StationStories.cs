/*
 * Lays out, for each visit to the station, the steps that the player goes through in order, from
 * arriving to going home. Each quest line belongs to a method of StationPrizes that sets up the
 * hall; the line Wagon goes with Rockets, the others with their namesakes. Goals find their things
 * by name, so strings such as "Engine", "Signal" or "Wagon Boards" must stay equal to those used
 * there. Pauses share the SecondsOf constants with the camera's surprises, so that both last
 * equally long.
 */
using Dunefall.Content.Items;
using Dunefall.Content.Quests;
using Dunefall.Game.Quests.Steps;
using static Dunefall.Content.Journeys.JourneySteps;
using static Dunefall.Content.Quests.Deed;
using static Dunefall.Content.Quests.Goal;

namespace Dunefall.Content.Journeys.Station;

/// <summary>The steps of all levels of the station.</summary>
static class StationStories
{
    /// <summary>
    /// A step that sets off a surprise pauses for its whole length: SecondsOfLamps is 7, of which
    /// the camera stays for 5 and flies for 2. OfferToGoHome gets the same seconds.
    /// </summary>
    public static readonly QuestLine
        Hugo = new(
            DigCamp, FindExtinguisher, FindKeys("find_wagon_key", at: "Wagon"), PutOutFire,
            new("free_hugo", Free("Hugo", Destinations.Hugo)) { picture = "villager_hugo", lookAt = "Hugo" },
            new("free_nils", Free("Nils", Destinations.Nils, lockedIn: "Wagon"))
            {
                picture = "villager_nils", lookAt = "Wagon",
            },
            new("bring_iron", Build("Engine"))
            {
                picture = "i_iron", pause = StationPrizes.SecondsOfLamps,
                lasting = [OfferToGoHome(StationPrizes.SecondsOfLamps)],
            },
            GoHome("take_them_home", "villager_hugo", Destinations.Hugo, Destinations.Nils)),
        Heart = new(
            Arriving(DigForKeys(3)), OpenGate("open_station_gate"),
            new("take_heart_seed", Have(Item.HeartSeed, 1))
            {
                picture = "i_heart_seed", lookAt = "Platform Goal", pause = StationPrizes.SecondsOfGreen,
                lasting = [OfferToGoHome(StationPrizes.SecondsOfGreen)],
            },
            GoHome("bring_seed_home", "i_heart_seed")),
        Signal = new(
            Arriving(FindKeys("find_gate_key")), OpenGate("open_station_gate"), FindIron, RepairSignal(pause: 4),
            new("dig_track", Clear("Hall Sand"))
            {
                picture = "i_sand", pause = StationPrizes.SecondsOfHandcar,
                lasting = [OfferToGoHome(StationPrizes.SecondsOfHandcar)],
            },
            GoHome("go_home")),
        Wagon = new(
            Arriving(DigForKeys(2)), OpenGate("open_station_gate"),
            OpenWagon(Break("Wagon Boards"), StationPrizes.SecondsOfRockets), OpenChest, GoHome("go_home")),
        Freight = new(
            Arriving(FindExtinguisher), PutOutFire, FindIron, RepairSignal(StationPrizes.SecondsOfFreight),
            new("open_freight", Break(StationPrizes.FreightChest)) { picture = "i_chest", lasting = [OfferToGoHome()] },
            GoHome("go_home")),
        Diner = new(
            Arriving(new("dig_through", GoTo(Cells.Prize, withinMetres: 8)) { picture = "i_sand" }),
            FindKeys("find_wagon_key", at: "Wagon"),
            OpenWagon(Build("Wagon"), StationPrizes.SecondsOfTable), OpenChest, GoHome("go_home"));

    /// <summary>
    /// This and the steps below are properties, so each quest line gets a new Step. As static
    /// fields down here they would still be null while the lines above are built.
    /// </summary>
    static Step FindExtinguisher =>
        new("find_extinguisher", Have(Item.Extinguisher, 1, Doors.Name)) { picture = "i_extinguisher" };
    static Step PutOutFire => new("put_out_fire", GetRidOf(Doors.Fire)) { picture = "i_extinguisher" };
    /// <summary>
    /// The 10 is written here and not read from Recipe.SignalArm, which the repair after it uses,
    /// so a changed recipe doesn't reach this step.
    /// </summary>
    static Step FindIron => new("find_iron", Have(Item.Iron, 10)) { picture = "i_iron", isPreparation = true };
    /// <summary>
    /// The pause must match the seconds given to RaiseArm plus 2 for the flight: Signal gives 2
    /// there and 4 here, Freight 6 and 8.
    /// </summary>
    static Step RepairSignal(float pause) =>
        new("repair_signal", Build("Signal")) { picture = "signal_arm", pause = pause };
    /// <summary>
    /// The goal varies because Diner unlocks its wagon as a repair, whereas the line Wagon breaks
    /// boards.
    /// </summary>
    static Step OpenWagon(Func<Things, Condition> goal, float pause) =>
        new("open_wagon", goal) { picture = "wagon", pause = pause };
}
