using Dunefall.Content.Buildings;
using Dunefall.Content.Home;
using Dunefall.Content.Items;
using Dunefall.Content.Journeys;
using Dunefall.Content.Recipes;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Places;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;
using static Dunefall.Content.Quests.Deed;
using static Dunefall.Content.Quests.Goal;
using static Dunefall.Game.Crafting.UICraftTableTutorial;
using static Dunefall.Game.Quests.Actions.SetNpcStatusEnable.Status;

namespace Dunefall.Content.Quests;

/// <summary>The story of the village, step by step. Each entry names the step's key in saves and the goal that the
/// player has to reach. docs/add-a-quest-step.md explains how to add one.</summary>
public static class VillageStory
{
    /// <summary>Seconds for which the camera watches the tree grow before the next step begins.</summary>
    const float TreeGrowSeconds = 6.5f;

    public static readonly QuestLine Line = new(
        // The yard behind the gate
        new("yard_chest", Break("Yard Chest")) { picture = "i_chest" },
        new("yard_sand", Clear("Sand Yard")) { picture = "i_sand" },
        new("sieve", Fill("Sieve In", 10)) { picture = "sieve", showHand = true, gems = 1 },
        new("tool_bench", Build("Tool Bench")) { picture = "tool_bench", lookAt = "Tool Bench" },
        new("pickaxe_1", Build("Pickaxe")) { picture = "pickaxe_1", gems = 1, pause = 2.5f },
        new("boulders", Break("Path Boulders"))
        {
            picture = "path_boulder_2", lookAt = "Path Boulders",
            lasting = [Open("Green Zone")],
        },

        // The old tree and a house for Mira
        new("green_sand", Clear("Sand Green")) { picture = "i_sand", lookAt = "Tree of Life" },
        new("tree_1", Build("Tree of Life")) { picture = "tree_of_life_1", gems = 3, pause = TreeGrowSeconds },
        new("vac_bench", Build("Vacuum Bench")) { picture = "vacuum_bench" },
        new("vacuum_2", Improve("Vacuum", 2))
        {
            picture = "hoover_2", gems = 1, pause = 2.5f,
            lasting = [KeepTool("Vacuum", 2), AllowUse("Craft Table"), Show("Offers")],
        },
        new("plank", Make(Craft.Plank))
        {
            picture = "i_plank", showHand = true, lookAt = "Craft Table", lesson = (Craft.Plank, TypeTutorial.Full),
        },
        new("west_sand", Clear("Sand West"))
        {
            picture = "i_sand", lookAt = "Sand West",
            textKey = static village => IsTrapped("Mira", village) ? "west_sand" : "west_sand_freed",
            atStart = [Feel("Mira", EmotionType.Help)],
        },
        new("house_a", Build("House A"))
        {
            picture = "house_1", gems = 2, pause = 2.5f,
            atStart = [Show(Occasions.MiraCalls)],
        },
        new("free_mira", Free("Mira")) { picture = "villager_mira", lookAt = "Mira" },
        new("mira", Settle("Mira")) { picture = "house_1", gems = 3, pause = 2.5f },

        // Water, and Bram
        new("east_sand", Clear("Sand East")) { picture = "i_sand", lookAt = "Sand East" },
        new("basin", Build("Water Basin")) { picture = "basin_1", pause = 2.5f },
        // Saved games know the pump as "water_pump" and the filter as "pump", so these keys stay.
        new("water_pump", Build("Water Pump")) { picture = "pump" },
        new("pump", Build("Water Filter")) { picture = "filter", gems = 1 },
        new("water", Pump(20))
        {
            picture = "i_water", text = "Pump 20 water",
            lasting = [StartNeed(Thirsty), AllowWork(SmartObjectTag.WaterPump)],
        },
        new("free_bram", Free("Bram")) { picture = "villager_bram", lookAt = "Bram" },
        new("bram", Settle("Bram")) { picture = "house_1", gems = 4, pause = 2.5f },
        new("tree_2", Build("Tree of Life", 2)) { picture = "tree_of_life_2", pause = TreeGrowSeconds },
        new("peddler", Fill(Peddler.Stones, 10))
        {
            isSideStep = true, text = "Swap 10 stones for planks",
            picture = "villager_sol", lookAt = Peddler.Name, pause = 2.5f,
            atStart = [Show(Peddler.Name)],
            atEnd = [Peddler.Pays],
        },

        // The fields: corn and soup
        new("field_gate", Build("Field Gate"))
        {
            picture = "gate_leaf", lookAt = "Field Gate",
            lasting = [Open("Fields Zone")],
        },
        new("field_sand", Clear("Sand Field")) { picture = "i_sand", gems = 1 },
        new("corn_bed", Build("Corn Bed A")) { picture = "i_corn", lookAt = "Corn Bed A" },
        new("can", Make(Craft.WateringCan))
        {
            picture = "watering_can", lesson = (Craft.WateringCan, TypeTutorial.OnlySelectSlot)
        },
        new("corn_pipe", Build("Corn Pipe")) { picture = "pipe" },
        new("corn_water", Water("Corn Bed A", 4)) { picture = "i_water", showHand = true, gems = 1 },
        new("kitchen", Build("Kitchen")) { picture = "kitchen_1", pause = 2.5f },
        new("corn", Have(Item.Corn, 12)) { text = "Pick 12 corn", picture = "i_corn" },
        new("soup", Cook(5, countsEaten: true))
        {
            picture = "i_soup", showHand = true,
            atStart = [Show(Occasions.CookComes)],
            lasting = [StartNeed(Starve), AllowWork(SmartObjectTag.Kitchen)],
        },

        // The old works: glass, Joss and Tilda
        new("pickaxe_2", Build("Pickaxe", 2)) { picture = "pickaxe_2", pause = 2.5f },
        new("trunks", Break("Gate Trunks"))
        {
            picture = "i_wood", lookAt = "Gate Trunks", gems = 3,
            lasting = [Open("Works Zone")],
        },
        new("house_b", Build("House B")) { picture = "home_b_2", gems = 1, pause = 2.5f },
        new("glassworks", Build("Glassworks")) { picture = "glassworks_1", lookAt = "Glassworks", pause = 2.5f },
        new("vacuum_3", Improve("Vacuum", 3))
        {
            picture = "hoover_3", pause = 2.5f,
            lasting = [KeepTool("Vacuum", 3)],
        },
        new("works_sand", Clear("Sand Works")) { picture = "i_sand" },
        new("free_joss", Free("Joss"), Free("Tilda")) { picture = "villager_joss", lookAt = "Joss" },
        new("joss", Settle("Joss"), Settle("Tilda")) { picture = "home_b_2", gems = 3, pause = 2.5f },
        new("stall", Assemble("Market Stall"))
        {
            picture = "market_stall", gems = 4,
            lasting =
            [
                AllowWork(SmartObjectTag.WorkbenchPickaxe),
                AllowWork(SmartObjectTag.WorkbenchVaccumTool),
            ],
        },
        new("tree_3", Build("Tree of Life", 3)) { picture = "tree_of_life_3", pause = TreeGrowSeconds },

        // The heights, Ada and the way out
        new("burner_plan", Learn(Craft.Burner, "Burner Plan")) { picture = "i_plan", lookAt = "Burner Plan" },
        new("burner", Make(Craft.Burner)) { picture = "burner" },
        new("lattice", Cut("North Lattice"))
        {
            picture = "lattice", lookAt = "North Lattice", gems = 2,
            atStart = [AllowAgain(Craft.Burner)],
            lasting = [Open("Heights Zone")],
        },
        new("heights_sand", Clear("Sand Heights")) { picture = "i_sand", gems = 1 },
        new("pickaxe_3", Build("Pickaxe", 3)) { picture = "pickaxe_3", pause = 2.5f },
        new("rock", Break("Glittering Rock"))
        {
            isSideStep = true, picture = "basalt_1", lookAt = "Glittering Rock", gems = 1, pause = 2,
        },
        new("house_c", Build("House C"))
        {
            picture = "home_c_3", pause = 2.5f,
            lasting = [OpenVillageExit, BlockRoad(NorthRoad.Name, "Too many thorns", "road_thorns")],
        },
        new("free_ada", Free("Ada")) { picture = "villager_ada", lookAt = "Ada" },
        new("ada", Settle("Ada"))
        {
            picture = "home_c_3", gems = 2, pause = 2.5f,
            lasting = [UnblockRoad(NorthRoad.Name), Hide(NorthRoad.Thorns), GiveMap],
        },

        // The lone ranch: Wren, tomatoes and a donkey
        new("road", OpenMap)
        {
            picture = "signpost", lookAt = NorthRoad.Name,
            atStart =
            [
                PrepareJourney(Destinations.Loneranch, "Wren"), ShowOnMap(LocationType.Loneranch, isFirst: true),
            ],
        },
        new("wren", BringHome(Destinations.Wren, from: Destinations.Loneranch))
        {
            picture = "villager_wren",
            atStart = [PrepareJourney(Destinations.Loneranch, "Wren")],
            lasting = [Arrive("Wren")],
        },
        new("cabin", Build("Farm Cabin")) { picture = "farm_cabin", lookAt = "Farm Cabin", gems = 5, pause = 2.5f },
        new("seeds", BringHome(Destinations.Seeds, from: Destinations.Loneranch)) { picture = "i_seeds" },
        new("tomato_bed", Build("Tomato Bed A"))
        {
            picture = "i_tomato", lookAt = "Tomato Bed A",
            lasting = [UseUp(Item.Seeds)],
        },
        new("tomato_pipe", Build("Tomato Pipe")) { picture = "pipe" },
        new("tomatoes", Water("Tomato Bed A", 4)) { picture = "i_tomato", gems = 1 },
        new("tomato_shop", Build("Tomato Shop")) { picture = "tomato_shop", lookAt = "Tomato Shop" },
        new("shop", Fill("Tomato Shop In", 12))
        {
            picture = "i_tomato", gems = 2,
            lasting = [AllowWork(SmartObjectTag.ShopSeller)],
        },
        new("donkey", BringHome(Destinations.Donkey, from: Destinations.Loneranch))
        {
            isSideStep = true, picture = "donkey",
            lasting = [Arrive(Stable.Donkey)],
        },

        // The old station: Hugo and Nils
        new("lanterns", Make(Craft.Lantern, neededFor: "Lookout Tower"))
        {
            isSideStep = true, picture = "i_lantern",
        },
        new("tower", Build("Lookout Tower"))
        {
            picture = "lookout_tower", lookAt = "Lookout Tower", gems = 3, pause = 12,
            atEnd = [PlayMoment(LookoutTowerMoment.Name)],
        },
        new("house_d", Build("House D")) { picture = "home_d_3", gems = 1, pause = 2.5f },
        new("hugo", BringHome(Destinations.Hugo, from: Destinations.Station))
        {
            picture = "villager_hugo",
            atStart = [PrepareJourney(Destinations.Station, "Hugo"), ShowOnMap(LocationType.Station)],
            lasting = [Arrive("Hugo")],
        },
        new("nils", BringHome(Destinations.Nils, from: Destinations.Station))
        {
            picture = "villager_nils",
            lasting = [Arrive("Nils")],
        },

        // Comfort: a pool, a monowheel and a tree in bloom
        new("basin_2", Enlarge("Water Basin"))
        {
            picture = "basin_2", lookAt = "Water Basin", gems = 5, pause = 2.5f,
            lasting = [Show(PoolSite.Name)],
        },
        new("bath", GoTo("Pool", withinMetres: 2.1f))
        {
            isSideStep = true, picture = "pool", lookAt = "Pool", pause = 3,
        },
        new("bike", Build("Bike Workshop"))
        {
            picture = "bike_workshop", lookAt = "Bike Workshop", gems = 2, pause = 2.5f,
            lasting = [Show(BikeWorkshopSite.FirstWheel)],
        },
        new("ride", Ride(BikeWorkshopSite.FirstWheel))
        {
            isSideStep = true, picture = "i_monowheel", gems = 1,
            lasting = [Hide(BikeWorkshopSite.FirstWheel), Show("Monowheel Offer")],
        },
        new("house_e", Build("House E"))
        {
            picture = "home_e_3", gems = 5, pause = 2.5f,
            atStart = [Show(Occasions.EddaComes)],
            lasting = [Arrive("Edda")],
        },
        new("hay", BringHome(Destinations.Hay, from: Destinations.Loneranch))
        {
            isSideStep = true, picture = "hay",
            lasting = [Arrive(Stable.Hay)],
        },
        new("tree_4", Build("Tree of Life", 4)) { picture = "tree_of_life_4", pause = TreeGrowSeconds },

        // The last seed and the feast
        new("heart", BringHome(Destinations.HeartSeed, from: Destinations.Station))
        {
            picture = "i_heart_seed",
            atStart = [PrepareJourney(Destinations.Station, "Heart"), ShowOnMap(LocationType.Station)],
            lasting = [Unlock("tree_heart"), Arrive(Homecoming.HeartSeed)],
        },
        new("feast", Cook(10))
        {
            picture = "i_soup", lookAt = "Kitchen", gems = 7, pause = 8,
            atEnd = [LookAt(Square.LaidTable, seconds: 5), Tell(Occasions.TableIsLaid)],
            lasting = [Show(Square.Tables)],
        },
        new("house_a2", Enlarge("House A")) { picture = "house_3", pause = 2.5f, lasting = [Arrive("Pip")] },
        new("tree_5", Build("Tree of Life", 5))
        {
            picture = "tree_of_life_5", lookAt = "Tree of Life", gems = 10, pause = 12,
            atEnd = [PlayMoment(Square.Feast)],
            lasting =
            [
                UseUp(Item.HeartSeed),
                HideOnceFound(OldTree.Heart, Destinations.HeartSeed),
                Show(MarchingDrum.Name),
            ],
        },

        // After the story
        new("free", UpgradeEverything) { picture = "tree_of_life_5", pause = 3 },
        new("rest", SeeOvation(MainStreet.Ovation)) { picture = "stone_bench", gems = 12 },
        // The last step has no goal, so it never ends.
        new("stay") { picture = "tree_of_life_5" });

    static bool IsTrapped(string villager, Things village) => village.Get<VillagerMind>(villager).IsUnderRubble;
}
