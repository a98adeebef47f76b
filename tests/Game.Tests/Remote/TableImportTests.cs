/*
 * Runs table and settings importers on small JSON texts and compares the tuned objects and the
 * logged problems with what is expected. Most table tests put the text into a field of
 * Plovex.gameConfig, then call Import, which stages a RemoteConfigs whose importers find the field
 * by plovexFieldName and write to the objects in targetsList. CheckProblem then looks at what was
 * logged. The settings tests call SettingsFile.Fill directly, and the export test calls an
 * importer without staging it.
 */
using System.IO;
using System.Linq;
using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player;
using Dunefall.Game.Quests.Gems;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Tables;
using Dunefall.Game.Upgrades.Recipes;
using Xunit;

namespace Dunefall.Game.Tests.Remote;

/// <summary>Tests that tables tune the game, and that a mistake in a table is logged and only affects the value that
/// contains it.</summary>
public sealed class TableImportTests : OnStage
{
    /// <summary>
    /// The names matter: price keys such as "0|Wood" refer to items by them.
    /// </summary>
    static readonly CommonItem wood = new() { name = "Wood" };
    static readonly CommonItem stone = new() { name = "Stone" };

    /// <summary>
    /// The three values differ, so a result such as "1 9 3" shows which of them the table changed.
    /// </summary>
    readonly PlayerConfig hero = new()
    {
        name = "Hero", extractionBaseRadius = 1, extractionBaseTriggerAngle = 2, extractionBaseHitSplashAngle = 3
    };
    /// <summary>
    /// Level gives each part a count of 1, so untouched the bench reads "Wood 1 · 10; Wood 1, Stone
    /// 1 · 20".
    /// </summary>
    readonly UpgradeRecipe bench = new() { name = "Bench", levels = [Level(10, wood), Level(20, wood, stone)] };
    /// <summary>
    /// Damage is 2 on the first tier and 3 on the second; these are the numbers left when a row
    /// can't be used.
    /// </summary>
    readonly EquipmentItem axe = new()
    {
        name = "Axe",
        tiers =
        [
            new() { levelMagntiude = new() { magnitudes = [(VariableMagnitude.Damage, 2)] } },
            new() { levelMagntiude = new() { magnitudes = [(VariableMagnitude.Damage, 3)] } },
        ],
    };

    /// <summary>
    /// Prices are read by item name, so the database that lists wood and stone has to be registered
    /// before an importer runs. An item outside this list is reported, as "Woood" is.
    /// </summary>
    public TableImportTests() =>
        Resources.Register("Core Configurations/Root Database",
            () => new Database { data = [new InventoryRoot { elements = [wood, stone] }] });

    /// <summary>
    /// Numbers may be written as text or as JSON numbers. A bad column costs that column alone:
    /// with "far" as the radius, the radius stays 1 while the angle still becomes 9. If the text as
    /// a whole is broken, empty or not an object, nothing changes and the message names the field
    /// playerJson, as there is no row to point at.
    /// </summary>
    [Theory]
    [InlineData("""{"Hero": {"Extraction Base Radius": "5.5", "Extraction Base Hit Splash Angle": 7}}""",
        "5.5 2 7", null)]
    [InlineData("""{"Hero": {"Extraction Base Radius": "far", "Extraction Base Trigger Angle": "9"}}""", "1 9 3",
        "player.json, \"Hero\", \"Extraction Base Radius\": \"far\" is no number")]
    [InlineData("""{"Hero": {"Extraction Base Radius": "NaN", "Extraction Base Trigger Angle": "9"}}""", "1 9 3",
        "\"NaN\" is no number")]
    [InlineData("""{"Hero": {"Extraction Base Radius": "0", "Extraction Base Trigger Angle": "9"}}""", "1 9 3",
        "player.json, \"Hero\", \"Extraction Base Radius\": 0 isn't between 0.1 and 50")]
    [InlineData("""{"Hero": {"Radius": "5", "Extraction Base Trigger Angle": "9"}}""", "1 9 3",
        "player.json, \"Hero\", \"Radius\"")]
    [InlineData("""{"Hero": {"Extraction Base Radius": ["5"], "Extraction Base Trigger Angle": "9"}}""", "1 9 3",
        "player.json, \"Hero\", \"Extraction Base Radius\"")]
    [InlineData("""{"Hero": "strong"}""", "1 2 3", "player.json, \"Hero\"")]
    [InlineData("""{"Hero": {"Extraction Base Radius": "5",}""", "1 2 3", "playerJson")]
    [InlineData("[]", "1 2 3", "playerJson")]
    [InlineData("", "1 2 3", "playerJson is empty")]
    [InlineData("""{"Nobody": {"Extraction Base Radius": "5"}}""", "1 2 3",
        "player.json, \"Nobody\": nothing has this name")]
    public void The_game_keeps_its_own_value_if_the_one_in_a_table_cannot_be_used(string table, string expected,
        string? problem)
    {
        // Has to be set before Import, because the importers read the field while they are being
        // staged.
        Plovex.gameConfig.playerJson = table;
        Import(new TableDataPlovexImporter { plovexFieldName = "playerJson", targetsList = [hero] });
        // Formatted with the invariant culture, so that 5.5 isn't written with a decimal comma on
        // some machines.
        Assert.Equal(
            expected,
            FormattableString.Invariant(
                $"{hero.extractionBaseRadius} {hero.extractionBaseTriggerAngle} {hero.extractionBaseHitSplashAngle}"));
        CheckProblem(problem);
    }

    /// <summary>
    /// A key is a position and an item name, so "0|Wood" comes before "1|Stone" whatever the order
    /// in the JSON. If a part can't be used, the level's former part stays, behind those that were
    /// read: "many" for wood gives "Stone 3, Wood 1". A missing timer means 0, but an unreadable
    /// one keeps the old 10. Levels are matched by order, not by name, so a, b and c fill two
    /// levels and the third is reported. A level that is no object, like "free", rejects the whole
    /// row, including its valid first level.
    /// </summary>
    [Theory]
    [InlineData("""{"level_1": {"1|Stone": 3, "0|Wood": 5, "timer": 90}}""",
        "Wood 5, Stone 3 · 90; Wood 1, Stone 1 · 20", null)]
    [InlineData("""{"level_1": {"0|Wood": "many", "1|Stone": 3, "timer": 5}}""",
        "Stone 3, Wood 1 · 5; Wood 1, Stone 1 · 20",
        "buildingsRecipe.json, \"Bench\", \"0|Wood\": \"many\" is no whole number")]
    [InlineData("""{"level_1": {"0|Wood": -5, "timer": 5}}""", "Wood 1 · 5; Wood 1, Stone 1 · 20",
        "buildingsRecipe.json, \"Bench\", \"0|Wood\"")]
    [InlineData("""{"level_1": {"0|Woood": 5, "timer": 5}}""", "Wood 1 · 5; Wood 1, Stone 1 · 20",
        "There is no item Woood")]
    [InlineData("""{"level_1": {"0|Wood": 5, "timer": "soon"}}""", "Wood 5 · 10; Wood 1, Stone 1 · 20",
        "buildingsRecipe.json, \"Bench\", \"timer\"")]
    [InlineData("""{"level_1": {"0|Wood|2": 5, "1|Stone": 3, "timer": 5}}""",
        "Stone 3, Wood 1 · 5; Wood 1, Stone 1 · 20", "Can't be read: 0|Wood|2")]
    [InlineData("""{"level_1": {"0|Wood": 5}}""", "Wood 5 · 0; Wood 1, Stone 1 · 20", null)]
    [InlineData("""{"a": {"0|Wood": 2}, "b": {"0|Wood": 3}, "c": {"0|Wood": 4}}""", "Wood 2 · 0; Wood 3 · 0",
        "buildingsRecipe.json, \"Bench\"")]
    [InlineData("""{"level_1": {"0|Wood": 5}, "level_2": "free"}""", "Wood 1 · 10; Wood 1, Stone 1 · 20",
        "buildingsRecipe.json, \"Bench\"")]
    [InlineData("""{"level_1": """, "Wood 1 · 10; Wood 1, Stone 1 · 20", "The table can't be read: ")]
    public void A_price_is_tuned_by_its_row(string row, string expected, string? problem)
    {
        // With two dollar signs, double braces insert the row and single braces are plain JSON.
        Plovex.gameConfig.buildingsRecipeJson = $$"""{"Bench": {{row}}}""";
        Import(new RecipeTable.Importer { plovexFieldName = "buildingsRecipeJson", targetsList = [bench] });
        // Writes each level as its parts in order, a dot and the timer, with levels separated by
        // semicolons; the order of the parts is therefore tested too.
        Assert.Equal(expected, string.Join("; ", bench.levels.Select(static level =>
        {
            var parts = level.info.recipe.Select(static part => $"{part.item.name} {part.count}");
            return $"{string.Join(", ", parts)} · {level.Timer}";
        })));
        CheckProblem(problem);
    }

    /// <summary>
    /// Levels are tuned independently: a misspelt or unreadable Damage on level_1 leaves 2 there,
    /// while level_2 still becomes 6. The column has to be the name of a magnitude. The number 300
    /// is refused, although skill tables store Damage under it.
    /// </summary>
    [Theory]
    [InlineData("""{"level_1": {"Damage": 4}, "level_2": {"Damage": "6"}}""", "4 6", null)]
    [InlineData("""{"level_1": {"Damge": 4}, "level_2": {"Damage": 6}}""", "2 6",
        "equipmentItem.json, \"Axe\", \"Damge\"")]
    [InlineData("""{"level_1": {"Damage": "lots"}, "level_2": {"Damage": 6}}""", "2 6",
        "equipmentItem.json, \"Axe\", \"Damage\": \"lots\" is no number")]
    [InlineData("""{"level_1": {"300": 4}}""", "2 3", "equipmentItem.json, \"Axe\", \"300\"")]
    public void A_tool_is_tuned_by_its_row(string row, string expected, string? problem)
    {
        Plovex.gameConfig.equipmentItemJson = $$"""{"Axe": {{row}}}""";
        Import(new EquipmentItemTable.Importer { plovexFieldName = "equipmentItemJson", targetsList = [axe] });
        Assert.Equal(expected,
            $"{axe.GetMagnitude(0, VariableMagnitude.Damage)} {axe.GetMagnitude(1, VariableMagnitude.Damage)}");
        CheckProblem(problem);
    }

    /// <summary>
    /// The row name picks the quest by its QuestName. The quests start with 0 and 1 gems, so "0 1"
    /// in the last case means that neither the unknown column "Gems" nor the row "tree" changed
    /// anything.
    /// </summary>
    [Theory]
    [InlineData("""{"chest": {"Gems Count": 2}, "sieve": {"Gems Count": "3"}}""", "2 3", null)]
    [InlineData("""{"chest": {"Gems Count": "two"}, "sieve": {"Gems Count": 3}}""", "0 3",
        "questsGemsGiveCount.json, \"chest\", \"Gems Count\"")]
    [InlineData("""{"chest": {"Gems": 2}, "tree": {"Gems Count": 3}}""", "0 1",
        "questsGemsGiveCount.json, \"chest\", \"Gems\"")]
    public void A_quest_is_tuned_by_the_row_with_its_name(string table, string expected, string? problem)
    {
        var gems = new QuestsGemsConfig
        {
            QuestsData = [new() { QuestName = "chest" }, new() { QuestName = "sieve", GemsCount = 1 }]
        };
        Plovex.gameConfig.questsGemsGiveCountJson = table;
        Import(new TableDataPlovexImporter { plovexFieldName = "questsGemsGiveCountJson", targetsList = [gems] });
        Assert.Equal(expected, string.Join(' ', gems.QuestsData.Select(static one => one.GemsCount)));
        CheckProblem(problem);
    }

    /// <summary>
    /// The good importer comes last on purpose, so it is reached after three failures of different
    /// kinds: a field that isn't usable as a table, broken JSON and an unknown field.
    /// </summary>
    [Fact]
    public void A_table_that_cannot_be_read_does_not_stop_the_others()
    {
        Plovex.gameConfig.buildingsRecipeJson = "{";
        Plovex.gameConfig.playerJson = """{"Hero": {"Extraction Base Radius": "5"}}""";
        Import(
            new TableDataPlovexImporter { plovexFieldName = "disable_IAP" },
            new TableDataPlovexImporter { plovexFieldName = "buildingsRecipeJson" },
            new TableDataPlovexImporter { plovexFieldName = "nothingJson" },
            new TableDataPlovexImporter { plovexFieldName = "playerJson", targetsList = [hero] });
        Assert.Equal(5, hero.extractionBaseRadius);
        // Assert.Collection demands exactly three problems in the order of the importers, which
        // also shows that the good table logs nothing.
        Assert.Collection(stage.Problems,
            static one => Assert.Contains("disable_IAP", one),
            static one => Assert.Contains("buildingsRecipe.json (buildingsRecipeJson)", one),
            static one => Assert.StartsWith("The services have no table nothingJson", one));
    }

    /// <summary>
    /// The defaults are 0 and 150. An unusable or unknown entry leaves the other one in effect, but
    /// a text that isn't a complete JSON object changes nothing, not even the camera_preset of 2
    /// that stands before the break.
    /// </summary>
    [Theory]
    [InlineData("""{"camera_preset": 2, "rateus_show_popup_delay": "soon"}""", "2 150",
        "settings.json, rateus_show_popup_delay")]
    [InlineData("""{"camera_preset": [], "rateus_show_popup_delay": 9}""", "0 9", "settings.json, camera_preset")]
    [InlineData("""{"camera": 1, "rateus_show_popup_delay": 9}""", "0 9", "settings.json, camera")]
    [InlineData("""{"camera_preset": 2""", "0 150", "settings.json")]
    [InlineData("7", "0 150", "settings.json")]
    public void A_setting_with_an_unusable_value_keeps_its_default(string text, string expected, string problem)
    {
        var config = new PlovexGameConfig();
        SettingsFile.Fill("settings.json", text, config);
        Assert.Equal(expected, $"{config.camera_preset} {config.rateus_show_popup_delay}");
        CheckProblem(problem);
    }

    /// <summary>
    /// A file is named after its field without the ending Json: player.json fills playerJson. A
    /// file called playerJson.json therefore matches no table.
    /// </summary>
    [Fact]
    public void The_log_names_a_file_that_no_table_has()
    {
        string assets = AssetFolder.Root;
        Directory.CreateDirectory(Path.Combine(folder, "remote"));
        File.WriteAllText(Path.Combine(folder, "remote", "player.json"), "{}");
        File.WriteAllText(Path.Combine(folder, "remote", "playerJson.json"), "{}");
        // The root is static and shared with other tests. It is put back before the asserts, so a
        // failing assert can't leave it changed.
        AssetFolder.Root = folder;
        var config = ShippedTables.Read();
        AssetFolder.Root = assets;
        Assert.Equal("{}", config.playerJson);
        Assert.Equal(["remote/playerJson.json: there is no table with this name"], stage.Problems);
    }

    /// <summary>
    /// Covers truth values, a number and a list of texts. "NaN" is refused as in tables, so
    /// rewardedSeconds keeps its 5.
    /// </summary>
    [Fact]
    public void Settings_of_every_type_can_be_read_from_a_file()
    {
        var services = new StandIn();
        SettingsFile.Fill("stand-in.json",
            """
            {
              "isOnline": false, "secondsToStart": 8, "withoutFilms": ["a", "b"],
              "gdprApplies": false, "rewardedSeconds": "NaN"
            }
            """, services);
        Assert.Equal(
            (false, 8, 2, false, 5),
            (services.isOnline, services.secondsToStart, services.withoutFilms.Length, services.gdprApplies,
                services.rewardedSeconds));
        CheckProblem("stand-in.json, rewardedSeconds");
    }

    /// <summary>
    /// The steps build on each other. The first export fills an empty table from the bench, then
    /// wood is raised to 99. Add must leave the existing row as it is, and Update must not create
    /// one. ImportToSource writes the table back over the 99, which is why the last export equals
    /// the first.
    /// </summary>
    [Fact]
    public void Exported_tables_can_be_read_back_and_added_rows_leave_tuned_ones_alone()
    {
        var importer = new RecipeTable.Importer { plovexFieldName = "buildingsRecipeJson", targetsList = [bench] };
        string table = importer.Export("{}", static one => one.Add());
        bench.levels[0].info.recipe[0] = new RecipeSlot.Recipe(wood, 99);
        Assert.Equal(table, importer.Export(table, static one => one.Add()));
        Assert.Equal("{}", importer.Export("{}", static one => one.Update()));
        importer.Export(table, static one => one.ImportToSource());
        Assert.Equal(table, importer.Export("{}", static one => one.AddOrUpdate()));
        Assert.Empty(stage.Problems);
    }

    /// <summary>
    /// Staging the component is enough to run the imports; the tests read the results straight
    /// away, without advancing a frame.
    /// </summary>
    void Import(params RuntimeConfigImporter[] importers) => stage.Add(new RemoteConfigs { configs = importers });

    /// <summary>
    /// Null demands an empty log. Otherwise the text has to be part of the first problem; later
    /// problems aren't looked at.
    /// </summary>
    void CheckProblem(string? problem)
    {
        if (problem is null)
            Assert.Empty(stage.Problems);
        else
            Assert.Contains(problem, stage.Problems[0]);
    }

    /// <summary>
    /// Recipe is given no count here, and the expected texts show that it then counts as 1.
    /// </summary>
    static RecipeSlot Level(float seconds, params InventoryElement[] price) =>
        new(new RecipeSlot.Info
        {
            sec = seconds, recipe = [.. price.Select(static item => new RecipeSlot.Recipe(item))]
        });
}
