namespace Dunefall.Docs.Tests;

/// <summary>A sample of a guide, and where it belongs.</summary>
/// <param name="Guide">The name of the guide in docs.</param>
/// <param name="Start">The first words of the sample, which is a block of code or a line within the text.</param>
/// <param name="File">The file into which it is written.</param>
/// <param name="At">The place in that file: the text before which the sample is written. If the sample begins with the
/// same text, it replaces that line. Null if the sample is the whole file.</param>
sealed record Sample(string Guide, string Start, string File, string? At = null)
{
    const string Content = "src/Content/";
    const string Story = Content + "Quests/VillageStory.cs";
    const string Heights = Content + "Home/HeightsQuarter.cs";
    const string VillageTexts = "assets/texts/village.json", FirstVillageText = "\"build_tool_bench\"";
    const string QuestTexts = "assets/texts/quests.json", FirstQuestText = "\"quest_yard_chest\"";
    const string ScreenTexts = "assets/texts/screens.json", FirstScreenText = "\"screen_pause\"";
    const string Lines = "tests/Docs.Tests/Lines.cs";

    /// <summary>All samples. Where a guide leaves the place to the reader, this list chooses one.</summary>
    public static readonly Sample[] All =
    [
        new("add-a-building", "Bakery = Building(", Content + "Recipes/Recipe.cs", "HouseA = Building("),
        new("add-a-building", "Bakery = 154", "src/Game/Upgrades/Panels/UPEnumType.cs", "BikeWorkshop ="),
        new("add-a-building", "Bakery = new()", Content + "Buildings/Site.cs", "WaterBasin = new()"),
        new("add-a-building", "using ", Content + "Buildings/BakerySite.cs"),
        new("add-a-building", "Site.Bakery", Heights, "Site.LookoutTower"),
        new("add-a-building", "\"build_bakery\"", VillageTexts, FirstVillageText),

        new("add-a-craft", "Gear = new(", Content + "Recipes/Craft.cs", "WateringCan = new("),
        new("add-a-craft", "Gear", Content + "Recipes/Craft.cs", "WateringCan, Lantern"),

        new("add-a-goal", "using ", "src/Game/Quests/GameConditions/OnWalk.cs"),
        new("add-a-goal", "SetSaveData(", "src/Game/Quests/GameConditions/OnWalk.cs", "Progress ="),
        new("add-a-goal", "/// <summary>Walk", Content + "Quests/Goal.cs", "/// <summary>Walk to a place"),
        new("add-a-goal", "new(\"walk\"", Story, "new(\"tower\""),
        new("add-a-goal", "\"quest_walk\"", QuestTexts, FirstQuestText),
        new("add-a-goal", "case OnWalk", "tests/Testing/Playing/Stranger.cs", "case OnRide"),
        new("add-a-goal", "if (SaveData", Lines, "// An old count"),
        new("add-a-goal", "public Place?", Lines, "// A place"),

        new("add-a-journey", "new(\"Ranch 7\"", Content + "Journeys/Plans.cs",
            "];\n\n    public static readonly Plan[] Station"),

        new("add-a-machine", "public static readonly Machine", Content + "Machines/Machine.cs", "public required"),
        new("add-a-machine", "Machine.Press", Content + "Home/Yard.cs", "Machine.Sieve"),

        new("add-a-quest-step", "new(\"bakery\"", Story, "new(\"hugo\""),
        new("add-a-quest-step", "\"quest_bakery\"", QuestTexts, FirstQuestText),

        new("add-a-resource", "FallenColumn = ", Content + "Mining/Mineable.cs", "Rubble = New("),
        new("add-a-resource", "Mineable.FallenColumn", Content + "Home/Green.cs", "OldTree.Standing("),

        new("add-a-sand-plane", "new SandField", Content + "Home/HomeSand.cs", "new SandField\n"),

        new("add-a-sound", "// Has Play", Lines, "// A sound"),

        new("add-a-text", "\"welcome_title\"", ScreenTexts, FirstScreenText),
        new("add-a-text", "var title", Lines, "// A text"),

        new("add-a-villager", "Vera = new(\"vera\")", Content + "People/Manner.cs", "Rufus = new("),
        new("add-a-villager", "Vera", Content + "People/Manner.cs", "Rufus]"),
        new("add-a-villager", "Vera = new()", Content + "Villagers/Villager.cs", "Gus = new()"),
        new("add-a-villager", "[Villager.Vera", Content + "Home/Travellers.cs", "[Villager.Wren"),
        new("add-a-villager", "[\"Vera\"]", Content + "Home/Square.cs", "[\"Edda\"]"),
        new("add-a-villager", "(\"Vera\"", Content + "Home/MainStreet.cs",
            "];\n\n    public static SceneObject Compose"),
        new("add-a-villager", "HouseA = Home(", Content + "Buildings/Site.cs", "HouseA = Home("),
        new("add-a-villager", "new(\"house_a2\"", Story, "new(\"house_a2\""),
        new("add-a-villager", "\"npc_vera\"", VillageTexts, FirstVillageText),
        new("add-a-villager", "new(\"music\"", Content + "Villagers/Habit.cs", "new(\"rest\""),
        new("add-a-villager", "\"npc_feels_music\"", VillageTexts, FirstVillageText),

        new("add-a-window", "using ", Content + "Interface/Screens/ThanksScreen.cs"),
        new("add-a-window", "ThanksScreen.Compose()", Content + "Interface/GameInterface.cs", "PauseScreen.Compose()"),
        new("add-a-window", "var thanks = new Button()", Content + "Interface/Screens/PauseScreen.cs", "var focus"),
        new("add-a-window", "Window.WideButton(\"Thanks\"", Content + "Interface/Screens/PauseScreen.cs",
            "Window.CloseButton("),
        new("add-a-window", "\"thanks_title\"", ScreenTexts, FirstScreenText),
        new("add-a-window", "Thanks", "src/Engine/Input/MenuKey.cs", "Picture,"),
        new("add-a-window", "MenuKey.Thanks", "src/Dunefall/Devices.cs", "MenuKey.Picture"),
        new("add-a-window", "if (Keys", "src/Game/Interface/Screens/ScreenKeys.cs",
            "if (!Keys.WentDown(MenuKey.Pause)"),
        new("add-a-window", "var thanks = UIManager", Lines, "// A window"),

        new("add-an-item", "Shell = New(", Content + "Items/Item.cs", "Wood = New("),
        new("add-an-item", "\"item_shell\"", "assets/texts/items.json", "\"item_"),

        new("how-it-works", "Spotlight.Await(", Lines, "// An act"),

        new("keep-something", "public sealed class Lantern", Lines, "// A lantern"),
        new("keep-something", "new TemplateSaveKeysContainer", Lines, "// A key"),

        new("texts", "\"pickaxe_power\"", "assets/texts/signs.json", "\"upgrade_panel_info_power\""),

        new("tune-a-number", "{ \"House E\"", "assets/remote/buildingsRecipe.json"),
        new("tune-a-number", "{ \"rateus_show_popup_delay\"", "assets/remote/settings.json"),
    ];

    /// <summary>Models that a guide asks its reader to draw, and those that stand in for them.</summary>
    public static readonly (string drawn, string standIn)[] Models =
    [
        ("i_shell", "i_stone"), ("press", "sieve"), ("press_belt", "sieve_belt"), ("fallen_column_1", "boulder_1"),
        ("fallen_column_2", "boulder_2"), ("fallen_column_3", "boulder_3"), ("fallen_column_rest", "boulder_rest"),
    ];
}
