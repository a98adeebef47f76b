/*
 * Checks what the game recovers from its save file after damage, a failed write, a plain restart
 * and a version change. The tests share one pattern: Earn changes the coins and saves them, then
 * Start drops the state in memory and enters the village on the same folder, so the coins show
 * what really reached the disk. In between, a test spoils the file with Rewrite, which changes the
 * raw text, or with Edit, which changes the parsed tree and writes it back.
 */
using System.IO;
using System.Linq;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Rooms;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Village.Tests.Saves;

public sealed partial class SaveTests : OnStage
{
    /// <summary>
    /// The first save holds 10 coins and the second 20, so the amount after a restart tells which
    /// file was read: 20 is the save itself, 10 is the backup beside it, and 0 means that neither
    /// could be used.
    /// </summary>
    const int EarlierCoins = 10;
    const int LastCoins = 20;
    const int NoCoins = 0;

    /// <summary>Places on the way from the gate, with sand to dig and a cart and rubble to break.</summary>
    static readonly Vector3[] sandAndRubbish =
        [new(-3, 0, -21), new(-6, 0, -16), new(4, 0, -16), new(7, 0, -27), new(10, 0, -27)];

    /// <summary>
    /// Three neighbours of this path matter: ".bak" holds the save before the last one, ".new"
    /// takes a write before it counts, and ".unreadable-1" receives a file that can't be used.
    /// </summary>
    string SavePath => Path.Combine(folder, "persistent", "Saves", "save_default.json");

    static int Coins => User.GetData().GetMoneys();

    /// <summary>For each accident: what happens to the file, the coins at the next start, and whether the game moves
    /// the file aside.</summary>
    static readonly Dictionary<string, (Action<string> spoil, int coins, bool isMovedAside)> accidents = new()
    {
        ["cut off"] = (path => Rewrite(path, text => text[..(text.Length / 2)]), EarlierCoins, true),
        ["cut off, without a backup"] = (path => { File.Delete(path + ".bak"); Rewrite(path, text => text[..^3]); }, NoCoins, true),
        ["with one wrong bit in a name"] = (path => Rewrite(path, text => text.Replace("Cap_value", "Cap_valud")), EarlierCoins, true),
        ["empty"] = (path => Rewrite(path, _ => ""), EarlierCoins, true),
        ["no save at all"] = (path => Rewrite(path, _ => """{"notes":[1,2]}"""), EarlierCoins, true),
        ["no text"] = (path => File.WriteAllBytes(path, [0xff, 0xfe, 0x00]), EarlierCoins, true),
        ["100 MB"] = (path =>
        {
            // Only the length grows, to 100 << 20 = 104,857,600 bytes. The text at the front stays
            // intact, so the file must be refused although it begins like a good save.
            using var file = File.Open(path, FileMode.Open, FileAccess.Write, FileShare.ReadWrite);
            file.SetLength(100 << 20);
        }, EarlierCoins, true),
        ["gone"] = (File.Delete, EarlierCoins, false),
        ["left by a kill between two writes"] = (path => File.WriteAllText(path + ".new", "{"), LastCoins, false),
        ["of another version"] = (path => Edit(path, save => save["ScenesSaves"]!["World_2"]!["saveVersion"] = "99.1"), LastCoins, false),
        ["full of unknown names"] = (path => Edit(path, AddUnknownNames), LastCoins, false),
        ["naming classes"] = (path => Edit(
            path, save => ReplaceRecords(save, """{"$type":"System.IO.FileInfo, System.Runtime","fileName":"/x"}""")),
            LastCoins, false),
        ["with records of nonsense"] = (path => Edit(path, save => ReplaceRecords(save, "[{]")), LastCoins, false),
        ["with more levels than there are"] = (path => Edit(path, SetHighestLevels), LastCoins, false),
        ["with an amount of letters"] = (path => Edit(path, save => save["ExternalSaves"]!["saveDatas"]!["Cap_value"] = "many"), LastCoins, false),
    };

    public static TheoryData<string> Accidents => [.. accidents.Keys];

    [Theory]
    [MemberData(nameof(Accidents))]
    public void The_game_starts_with_a_damaged_save_and_loses_as_little_as_possible(string accident)
    {
        var (spoil, coins, isMovedAside) = accidents[accident];
        Start();
        // Two separate saves are needed, because the second turns the first into the backup. After
        // a single save, there would be no 10 coins to fall back on.
        Earn(EarlierCoins);
        Earn(LastCoins - EarlierCoins);
        spoil(SavePath);

        Start();
        Assert.Equal(coins, Coins);
        Assert.Equal(isMovedAside, File.Exists(SavePath + ".unreadable-1"));
        Assert.Equal(isMovedAside, stage.Problems.Any(static p => p.Contains("moved aside")));

        // Recovery must also leave a game that can save again. After a fall back to 10 coins, for
        // example, the next start has to show 11.
        Earn(1);
        Start();
        Assert.Equal(coins + 1, Coins);
    }

    [Fact]
    public void A_full_disk_keeps_the_earlier_save_and_shows_a_notice()
    {
        Start();
        Earn(EarlierCoins);
        // Each write to /dev/full fails for lack of space, so the new file can be opened but not
        // filled. The link can only be made while nothing lies at that path, so the save before
        // must have left no ".new" behind.
        File.CreateSymbolicLink(SavePath + ".new", "/dev/full");
        Earn(5);
        Assert.Single(stage.Problems);
        Assert.Contains("No space left", stage.Problems[0]);
        Start();
        Assert.Equal(EarlierCoins, Coins);

        // The coins in memory rise from 10 to 20 while the link still blocks the save. After the
        // link is deleted, the test doesn't save again: the game has to repeat the write by
        // itself, or the last start would show 10.
        Earn(LastCoins - EarlierCoins);
        var notice = SceneManager.Find<SaveNotice>()!;
        stage.RunUntil(() => notice.canvas.alpha == 1);
        File.Delete(SavePath + ".new");
        stage.RunUntil(() => notice.canvas.alpha == 0, seconds: 20);
        Start();
        Assert.Equal(LastCoins, Coins);
    }

    [Fact]
    public void Saving_right_after_loading_writes_exactly_what_was_loaded()
    {
        Start();
        var player = new Player(stage);
        foreach (var place in sandAndRubbish)
            player.WalkTo(place, near: 1.8f);
        SceneManager.Find<Door>()!.upgradePanel.SetLevel(1, isUpgrade: true);
        stage.Run(3);
        Earn(LastCoins);
        // Things that the hero hasn't picked up go into his bag at this start.
        Start();
        stage.Run(1);
        User.GetData().SaveData();
        string before = Saved;
        // The next start takes place a year before the save was written, so a negative time away
        // must not change anything that is compared.
        stage.Clock.Skip(TimeSpan.FromDays(-365));
        Start();
        User.GetData().SaveData();
        Assert.Equal(before, Saved);
        Assert.Empty(stage.Problems);
    }

    /// <summary>The save was made while the third house was being built. Newer versions must keep everything the player
    /// had.</summary>
    [Fact]
    public void A_village_saved_by_version_1_1_0_opens_as_the_player_left_it()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(SavePath)!);
        File.Copy(Path.Combine(AppContext.BaseDirectory, "Saves", "1.1.0.json"), SavePath);
        Start();
        Assert.Equal((228, 32), (Coins, User.GetData().GetMoneys(moneyType: MoneyType.HardCurrency)));
        // The order is that of text, as Things sorts its lines, so "228 Cap" comes before "25
        // Sand".
        string[] things = ["1 Burner", "1 Hoover", "1 Pickaxe", "1 Plan", "1 Watering Can", "228 Cap", "25 Sand",
            "5 Stone", "6 Glass", "6 Iron", "7 Wood"];
        Assert.Equal(things, Things());
        Assert.Equal(["Bram", "Joss", "Mira", "Tilda"],
            SceneManager.FindAll<VillagerState>().FindAll(static one => one.Action >= ActionType.SettleInVillage)
                .Select(static one => one.sceneObject.name).Order());
        var panels = SceneManager.FindAll<UpgradePanel>(includeInactive: true)
            .ToDictionary(static panel => panel.sceneObject.name);
        // In that version, the pump had a hose without a level of its own.
        Assert.Equal((3, 3, 3, 1, 16),
            (Level("Tree of Life"), Level("Pickaxe"), Level("Vacuum"), Level("Water Hose"),
            panels.Values.Count(static panel => panel.CurrentLevel > 0)));

        stage.Run(1);
        Assert.Equal((true, false), (InStory.IsOver("rock"), InStory.IsOver("house_c")));
        Assert.Equal(0, Level("House C"));
        stage.RunUntil(() => Level("House C") == 1, seconds: 60);
        // The house was already paid at the price of that version, so it costs nothing more.
        Assert.Equal(things, Things());
        // If a step is added before the one in which that game was closed, the story goes back to it.
        Assert.DoesNotContain(stage.Problems, static text => !text.Contains("Found not completed quest"));

        int Level(string owner) => panels[owner + " Panel"].CurrentLevel;
        static IEnumerable<string> Things() =>
            DiNodeExternal.Get<CharacterInventory>()!.Collection.GetSlots().Select(static slot =>
                $"{slot.amount} {slot.element.name}").Order();
    }

    [Fact]
    public void Everything_that_is_saved_has_a_unique_key()
    {
        Start();
        var keys = SaveableExtension.KeysContainer!.keyComponentBinding.Values;
        // An empty list would pass the comparison below. Distinct drops repeated keys and keeps
        // the order of the rest, so a duplicate makes the two lists differ.
        Assert.NotEmpty(keys);
        Assert.Equal(keys.Distinct(), keys);
    }

    /// <summary>The saved text without times and the hero's position, because he starts at the nearest
    /// entrance.</summary>
    string Saved => TimesAndPlace().Replace(File.ReadAllText(SavePath), "…");

    /// <summary>Starts the game as a new process would, with the same data folder.</summary>
    void Start()
    {
        // This has to come before the village is entered, otherwise coins still in memory could
        // hide a save that failed.
        ProcessState.Reset();
        Testing.Village.Enter(folder);
        stage.Frames(2);
    }

    static void Earn(int coins)
    {
        User.GetData().AddMoneys(coins, MoneyType.SoftCurrency);
        User.GetData().SaveData();
    }

    static void Rewrite(string path, Func<string, string> change) =>
        File.WriteAllText(path, change(File.ReadAllText(path)));

    static void Edit(string path, Action<JsonNode> change) => ByHand.Edit(path, text =>
    {
        var save = DocumentJson.Read(text)!;
        change(save);
        return DocumentJson.Write(save);
    });

    static void AddUnknownNames(JsonNode save)
    {
        save["Neighbours"] = new JsonArray(1, 2);
        save["ScenesSaves"]!["Moon"] = new JsonObject { ["weather"] = 3 };
        save["ScenesSaves"]!["World_2"]!["saveDatas"]!["a rock that is gone"] = """{"hits":3}""";
        save["ExternalSaves"]!["saveDatas"]!["Pearl_value"] = 7;
    }

    static void SetHighestLevels(JsonNode save)
    {
        foreach (string place in (string[])["Tool Bench", "Tree of Life", "House A Rooms", "Water Basin Rings"])
            save["ScenesSaves"]!["World_2"]!["saveDatas"]![place] = $$"""{"level":{{int.MaxValue}}}""";
    }

    /// <summary>Replaces every record of the save, but not plain values such as the number of coins.</summary>
    static void ReplaceRecords(JsonNode save, string record)
    {
        // Records are JSON kept as strings, so they start with "{", while a coin count such as 20
        // doesn't and stays. The replacement is stored as a string too, so "[{]" leaves the file
        // valid and spoils only the record.
        foreach (var part in (JsonNode[])[save["ExternalSaves"]!, save["ScenesSaves"]!["World_2"]!])
        {
            var records = part["saveDatas"]!.AsObject();
            // ToArray copies the keys first, because the loop changes the object that it would
            // otherwise be enumerating.
            foreach (string key in records.Select(static r => r.Key).ToArray())
                if (records[key]!.ToString().StartsWith('{'))
                    records[key] = record;
        }
    }

    /// <summary>
    /// Quotes inside records have a backslash before them in the file, which the pattern has to
    /// match. The lookbehinds keep the key and take only the value, so restoreTime\":12.5 becomes
    /// restoreTime\":… in the result. The checksum is masked as well, since it would differ along
    /// with the times.
    /// </summary>
    [GeneratedRegex(
        @"\b1[67]\d{8}(\.\d+)?\b|(?<=restoreTime\\"":)[\d.]+|(?<=LastLevelStarted"": "")\d+|(?<=""checksum"": "")\w+|(?<=playerPosition\\"":)\{[^}]*\}")]
    private static partial Regex TimesAndPlace();
}
