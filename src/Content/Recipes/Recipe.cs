using Dunefall.Content.Items;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Collections;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Upgrades.Locks;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Recipes;
using Dunefall.Game.Upgrades.Timers;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Content.Recipes;

/// <summary>Prices of all levels of everything that can be built or upgraded. Each line is a level: its duration in
/// seconds and up to four kinds of items. To tune a price without a new version of the game, see
/// docs/tune-a-number.md.</summary>
public static class Recipe
{
    /// <summary>A film takes one minute off any wait, and a skip with the VIP pack takes off two.</summary>
    public static readonly UpgradeRecipeTimerConfig Wait =
        new() { name = "Upgrade Timer", overrideSkipValue = true, min = 1, vipMin = 2 };

    static readonly List<UpgradeRecipe> tools = [];
    static readonly List<UpgradeRecipe> buildings = [];

    public static readonly UpgradeRecipe
        ToolBench = Building("Tool Bench",
            Lesson(5, (Item.Wood, 10), (Item.Coin, 10))),
        Pickaxe = Tool("Pickaxe",
            Lesson(0, (Item.Stone, 10)),
            Level(30, (Item.Stone, 60), (Item.Coin, 40)),
            Level(45, (Item.Iron, 20), (Item.Stone, 20), (Item.Coin, 90)),
            Level(120, (Item.Iron, 60), (Item.Gear, 3), (Item.Coin, 300)).After(Tree(3)),
            Level(240, (Item.Stone, 250), (Item.Gear, 6), (Item.Coin, 600))),
        VacuumBench = Building("Vacuum Bench",
            Lesson(10, (Item.Wood, 20), (Item.Stone, 15), (Item.Coin, 10))),
        Vacuum = Tool("Vacuum",
            OwnedAtTheStart,
            Lesson(10, (Item.Stone, 25), (Item.Coin, 20)),
            Level(35, (Item.Iron, 25), (Item.Glass, 8), (Item.Coin, 70)),
            Level(150, (Item.Glass, 40), (Item.Gear, 4), (Item.Coin, 350)).After(Tree(4))),
        TreeOfLife = Building("Tree of Life",
            Lesson(0, (Item.Wood, 15), (Item.Coin, 10)),
            Level(0, (Item.Plank, 35), (Item.Coin, 40)).After(People(2)).Shedding(20),
            Level(0, (Item.Stone, 70), (Item.Sand, 60), (Item.Coin, 120)).After(People(4)),
            Level(0, (Item.Corn, 20), (Item.Lantern, 6), (Item.Coin, 240)).After(People(8)).Shedding(60),
            Level(0, (Item.HeartSeed, 1), (Item.Lantern, 4), (Item.Gear, 5), (Item.Coin, 350)).After(People(12), Heart)),

        HouseA = Building("House A",
            Level(20, (Item.Plank, 14), (Item.Stone, 25), (Item.Coin, 15))),
        HouseARooms = Building("House A Rooms",
            Level(45, (Item.Stone, 130), (Item.Iron, 60), (Item.Coin, 150)).After(Tree(3)),
            Level(180, (Item.Plank, 60), (Item.Lantern, 4), (Item.Coin, 350))),
        HouseB = Building("House B",
            Level(30, (Item.Plank, 42), (Item.Coin, 40))),
        HouseBRooms = Building("House B Rooms",
            Level(90, (Item.Stone, 100), (Item.Glass, 12), (Item.Coin, 220)).After(Tree(3)),
            Level(180, (Item.Iron, 70), (Item.Lantern, 4), (Item.Coin, 400))),
        HouseC = Building("House C",
            Level(45, (Item.Stone, 100), (Item.Sand, 60), (Item.Coin, 80))),
        HouseCRooms = Building("House C Rooms",
            Level(120, (Item.Plank, 50), (Item.Glass, 15), (Item.Coin, 260)).After(Tree(4)),
            Level(180, (Item.Stone, 180), (Item.Lantern, 4), (Item.Coin, 450))),
        HouseD = Building("House D",
            Level(45, (Item.Iron, 60), (Item.Glass, 8), (Item.Coin, 100))),
        HouseDRooms = Building("House D Rooms",
            Level(120, (Item.Plank, 50), (Item.Stone, 120), (Item.Coin, 300)).After(Tree(4)),
            Level(240, (Item.Iron, 90), (Item.Gear, 3), (Item.Coin, 500))),
        HouseE = Building("House E",
            Level(45, (Item.Plank, 35), (Item.Sand, 40), (Item.Coin, 120))),
        HouseERooms = Building("House E Rooms",
            Level(180, (Item.Stone, 120), (Item.Iron, 50), (Item.Coin, 350)).After(Tree(4)),
            Level(240, (Item.Plank, 90), (Item.Gear, 4), (Item.Coin, 550))),

        WaterBasin = Building("Water Basin",
            Level(25, (Item.Stone, 50), (Item.Coin, 20))),
        WaterBasinRings = Building("Water Basin Rings",
            Level(60, (Item.Stone, 220), (Item.Coin, 180)).After(Plumber),
            Level(150, (Item.Iron, 40), (Item.Glass, 20), (Item.Coin, 350)),
            Level(240, (Item.Stone, 250), (Item.Gear, 3), (Item.Coin, 550))),
        WaterFilter = Building("Water Filter",
            Level(10, (Item.Sand, 25), (Item.Stone, 30))),
        WaterPump = Building("Water Pump",
            Level(15, (Item.Wood, 50))),

        Kitchen = Building("Kitchen",
            Level(35, (Item.Stone, 45), (Item.Sand, 40), (Item.Coin, 30))),
        KitchenStoves = Building("Kitchen Stoves",
            Level(90, (Item.Iron, 50), (Item.Glass, 10), (Item.Coin, 180)).After(Farmer),
            Level(150, (Item.Plank, 50), (Item.Stone, 160), (Item.Coin, 350)),
            Level(240, (Item.Iron, 60), (Item.Gear, 3), (Item.Coin, 550))),
        FieldGate = Building("Field Gate",
            Level(0, (Item.Plank, 28), (Item.Coin, 25))),
        CornBedA = Building("Corn Bed A",
            Level(15, (Item.Sand, 40), (Item.Coin, 25))),
        CornBedARows = Building("Corn Bed A Rows",
            Level(30, (Item.Corn, 12), (Item.Coin, 50)),
            Level(45, (Item.Sand, 60), (Item.Coin, 90)).After(Farmer),
            Level(60, (Item.Corn, 30), (Item.Coin, 140))),
        CornBedB = Building("Corn Bed B",
            Level(45, (Item.Corn, 20), (Item.Sand, 60), (Item.Coin, 120)).After(Farmer)),
        CornBedBRows = Building("Corn Bed B Rows",
            Level(60, (Item.Stone, 80), (Item.Coin, 160)),
            Level(60, (Item.Corn, 30), (Item.Coin, 200)),
            Level(60, (Item.Wood, 100), (Item.Coin, 260))),
        CornPipe = Building("Corn Pipe",
            Level(0, (Item.Wood, 50))),
        TomatoBedA = Building("Tomato Bed A",
            Level(45, (Item.Seeds, 1), (Item.Glass, 18), (Item.Coin, 80)).After(Farmer)),
        TomatoBedARows = Building("Tomato Bed A Rows",
            Level(60, (Item.Tomato, 9), (Item.Iron, 40), (Item.Coin, 180)),
            Level(60, (Item.Glass, 25), (Item.Sand, 60), (Item.Coin, 240)),
            Level(60, (Item.Tomato, 15), (Item.Plank, 50), (Item.Coin, 300))),
        TomatoBedB = Building("Tomato Bed B",
            Level(60, (Item.Tomato, 12), (Item.Glass, 25), (Item.Coin, 240))
                .After(new CheckUpgradePanelLevel(UPEnumType.BedTomatoA, 2))),
        TomatoBedBRows = Building("Tomato Bed B Rows",
            Level(60, (Item.Iron, 60), (Item.Sand, 60), (Item.Coin, 300)),
            Level(60, (Item.Tomato, 15), (Item.Glass, 25), (Item.Coin, 360)),
            Level(60, (Item.Stone, 150), (Item.Lantern, 3), (Item.Coin, 420))),
        TomatoPipe = Building("Tomato Pipe",
            Level(0, (Item.Iron, 70), (Item.Coin, 40))),

        Glassworks = Building("Glassworks",
            Level(35, (Item.Stone, 60), (Item.Iron, 20), (Item.Coin, 50))),
        GlassworksStacks = Building("Glassworks Stacks",
            Level(120, (Item.Stone, 120), (Item.Gear, 2), (Item.Coin, 250)),
            Level(240, (Item.Iron, 80), (Item.Gear, 4), (Item.Coin, 500))),
        FarmCabin = Building("Farm Cabin",
            Level(60, (Item.Plank, 21), (Item.Iron, 20), (Item.Coin, 100)).After(Farmer)),
        FarmCabinStores = Building("Farm Cabin Stores",
            Level(120, (Item.Stone, 120), (Item.Glass, 12), (Item.Coin, 250)),
            Level(180, (Item.Plank, 70), (Item.Gear, 2), (Item.Coin, 400))),
        TomatoShop = Building("Tomato Shop",
            Level(45, (Item.Plank, 35), (Item.Glass, 8), (Item.Coin, 100))
                .After(new CheckUpgradePanelLevel(UPEnumType.BedTomatoA))),
        TomatoShopShelves = Building("Tomato Shop Shelves",
            Level(150, (Item.Iron, 60), (Item.Lantern, 3), (Item.Coin, 350))),
        LookoutTower = Building("Lookout Tower",
            Level(60, (Item.Plank, 20), (Item.Lantern, 3), (Item.Gear, 3), (Item.Coin, 100))
                .After(new CheckPlayerHasEquipment(Items.Tool.Pickaxe, 3))),
        BikeWorkshop = Building("Bike Workshop",
            Level(45, (Item.Iron, 70), (Item.Glass, 10), (Item.Gear, 4), (Item.Coin, 160)).After(People(8))),
        OneKey = Building("One Key", Found((Item.Key, 1))),
        TwoKeys = Building("Two Keys", Found((Item.Key, 2))),
        ThreeKeys = Building("Three Keys", Found((Item.Key, 3))),
        Extinguisher = Building("Extinguisher", Found((Item.Extinguisher, 1))),
        HenFeed = Building("Hen Feed", Found((Item.Corn, 10))),
        MillSails = Building("Mill Sails", Found((Item.Wood, 12))),
        EngineParts = Building("Engine Parts", Found((Item.Iron, 12))),
        SignalArm = Building("Signal Arm", Found((Item.Iron, 10))),
        BikeWorkshopWheels = Building("Bike Workshop Wheels",
            Level(240, (Item.Iron, 90), (Item.Gear, 6), (Item.Coin, 500)));

    public static IReadOnlyList<UpgradeRecipe> Tools => tools;
    public static IReadOnlyList<UpgradeRecipe> Buildings => buildings;

    /// <summary>Requires a villager with a trade. A locked price board then shows the step of the story that says where
    /// to find him.</summary>
    public static CheckVillagerType Neighbour(SMHType trade) =>
        new(trade, trade == SMHType.Farmer ? "quest_wren" : "quest_hugo");

    static RecipeSlot OwnedAtTheStart => Level(0);

    static CheckUpgradePanelLevel Tree(int level) => new(UPEnumType.Tree, level);
    static CheckVillagersCount People(int count) => new(count);
    static CheckVillagerType Farmer => Neighbour(SMHType.Farmer);
    static CheckVillagerType Plumber => Neighbour(SMHType.Plumber);
    static CustomCondition Heart =>
        new("tree_heart") { picture = Sprite.Icon("i_heart_seed"), key = "quest_heart", showLast = true };

    static UpgradeRecipe Tool(string name, params RecipeSlot[] levels) => New(tools, name, levels);
    static UpgradeRecipe Building(string name, params RecipeSlot[] levels) => New(buildings, name, levels);

    static UpgradeRecipe New(List<UpgradeRecipe> list, string name, RecipeSlot[] levels)
    {
        var recipe = new UpgradeRecipe { name = name, levels = [.. levels] };
        list.Add(recipe);
        return recipe;
    }

    /// <summary>Adds conditions that must be met before the level can be paid for.</summary>
    internal static RecipeSlot After(this RecipeSlot level, params ReadOnlySpan<IUP_Condition> locks)
    {
        level.info.conditions.AddRange(locks);
        return level;
    }

    /// <summary>Lets coins fall from the tree's crown when the level is complete. They wait until the camera is close
    /// to the hero again.</summary>
    static RecipeSlot Shedding(this RecipeSlot level, int coins)
    {
        level.info.actions.Add(
            new DropItems { drops = [new(Item.Coin, coins, pickable: 10, delay: 5.8f)], height = 3.2f });
        return level;
    }

    internal static RecipeSlot Making(this RecipeSlot level, InventoryElement product, int pieces)
    {
        level.info.addCraftItem = true;
        level.info.craftItem = new RecipeSlot.Recipe(product, pieces);
        return level;
    }

    /// <summary>Creates a level that takes this many seconds. If the player lacks items, he can get them for films or
    /// gems.</summary>
    internal static RecipeSlot Level(float seconds, params ReadOnlySpan<(InventoryElement item, int count)> price) =>
        New(seconds, hasHelp: true, price);

    /// <summary>Creates a level that teaches the player where items come from, so films and gems aren't
    /// offered.</summary>
    internal static RecipeSlot Lesson(float seconds, params ReadOnlySpan<(InventoryElement item, int count)> price) =>
        New(seconds, hasHelp: false, price);

    /// <summary>Creates the price of a task on a journey. Everything for it lies there to be found, so films and gems
    /// aren't offered.</summary>
    static RecipeSlot Found(params ReadOnlySpan<(InventoryElement item, int count)> price) =>
        New(seconds: 0, hasHelp: false, price);

    static RecipeSlot New(float seconds, bool hasHelp, ReadOnlySpan<(InventoryElement item, int count)> price)
    {
        var level = new RecipeSlot.Info { showGetResources = hasHelp };
        level.SetTimer(seconds);
        foreach (var (item, count) in price)
            level.recipe.Add(new RecipeSlot.Recipe(item, count));
        return new RecipeSlot(level);
    }
}
