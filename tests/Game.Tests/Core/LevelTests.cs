using System.Linq;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Spare.Core.Levels;
using Xunit;

namespace Dunefall.Game.Tests.Core;

public sealed class LevelTests : OnStage
{
    const string Queue = "MixedScenesQueue";

    public LevelTests() => SceneManager.Register(
        [.. "ABCDEFGH".Select(static name => new SceneBlueprint(name.ToString(), static () => []))]);

    /// <summary>Reads levels from a text such as "A B-loop C-count | D E-shuffle". A bar separates packs, and the word
    /// after a scene names its exception.</summary>
    static ScenesDatabase Levels(string packs,
        LevelsDatabase.LoopRepeatType loop = LevelsDatabase.LoopRepeatType.Repeat) =>
        new() { loopType = loop, levelsPacks = [.. packs.Split('|').Select(ReadPack)] };

    static LevelsPackData ReadPack(string pack) =>
        new() { scenesLevelData = [.. pack.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ReadLevel)] };

    static SceneLevelData ReadLevel(string level) => new()
    {
        scene = new SceneReference(level[..1]),
        exludeFromLoop = level.Contains("loop"),
        exludeFromCount = level.Contains("count"),
        exludeFromShuffle = level.Contains("shuffle"),
    };

    [Theory]
    [InlineData("A B C D E", "1 2 3 4 5 6 11", "1 2 3 4 5 6 11", "0 0 0 0 0 0 0")]
    [InlineData("A-loop B C D E", "5 6 9 10", "5 6 9 10", "0 1 1 2")]
    [InlineData("A B C-count D E", "1 2 3 4 5 8", "1 2 2 3 4 6", "0 0 0 0 0 0")]
    [InlineData("A-loop B-loop", "2 3 9", "2 0 0", "0 0 0")]
    [InlineData("", "1 5", "0 0", "0 0")]
    [InlineData("A B", "0 -3", "0 0", "0 0")]
    public void Level_numbers_take_account_of_uncounted_and_skipped_levels(string levels, string ids, string numbers,
        string excluded)
    {
        var database = Levels(levels);
        Assert.Equal(numbers,
            string.Join(' ', ids.Split(' ').Select(id => database.CalculateLevelNumber(int.Parse(id)))));
        Assert.Equal(excluded,
            string.Join(' ', ids.Split(' ').Select(id => database.GetExludedLevelsCount(int.Parse(id)))));
    }

    [Theory]
    [InlineData("A B C | D E F G H", "-1 0 2 3 7 8 11", "1 0 0 1 1 0 1")]
    [InlineData("A | | B", "1 2", "2 0")]
    [InlineData("", "0", "-1")]
    public void Every_level_position_leads_to_its_pack(string levels, string positions, string packs) =>
        Assert.Equal(packs,
            string.Join(' ', positions.Split(' ').Select(p => Levels(levels).CalculateLevelPack(int.Parse(p)))));

    [Theory]
    [InlineData("A B-shuffle C D-loop", null, 4, "0 1 2 3", "4 5 6 -1")]
    [InlineData("A B C-loop D", "0,1,2,3,6", 7, "0 1 2 3 6", "5 -1 7")]
    [InlineData("A B | C", null, 5, "0 1 2", "3 4 5")]
    public void After_the_last_level_each_pack_is_repeated_in_a_new_order(string levels, string? stored, int position,
        string before, string added)
    {
        var queue = stored?.Split(',').Select(int.Parse).ToList();
        Levels(levels).GetLoopedLevelID(position, ref queue);
        string[] positions = [.. queue!.Select(static one => one.ToString())];
        int known = before.Split(' ').Length;
        Assert.Equal(before, string.Join(' ', positions.Take(known)));
        Assert.Equal(added.Split(' ').Order(), positions.Skip(known).Order());
        for (int i = known; i < positions.Length; i++)
            if (added.Split(' ')[i - known] == "-1" || levels.Contains("shuffle") && i == 5)
                Assert.Equal(added.Split(' ')[i - known], positions[i]);
    }

    [Fact]
    public void A_level_is_repeated_until_it_is_completed()
    {
        Assert.Equal("A", Next());
        Assert.Equal("A", Next());
        Assert.Equal("B", Next(static levels => { levels.CompleteLevel(); levels.CompleteLevel(); }));
        Assert.Equal("C", Next(static levels => levels.CompleteLevel()));
        Assert.Equal("B", Next(static levels => { levels.SetPreviousLevel(); levels.SetPreviousLevel(); }));
        Preferences.Set("SceneID", 8);
        Assert.Equal("B", Next());
        Assert.False(Preferences.Has(Queue));

        string Next(Action<LevelLoadSystem>? play = null)
        {
            var levels = stage.Add(new LevelLoadSystem { scenesDatabase = Levels("A B C") });
            play?.Invoke(levels);
            levels.LoadNextLevel();
            stage.Frames();
            return SceneManager.Active.Name;
        }
    }

    [Fact]
    public void The_next_level_waits_in_the_background_and_a_damaged_order_is_replaced()
    {
        Preferences.Set("SceneID", 6);
        Preferences.Set(Queue, "0,1,two");
        var levels = stage.Add(
            new LevelLoadSystem { scenesDatabase = Levels("A B C-loop D E", LevelsDatabase.LoopRepeatType.Mix) });
        Assert.False(levels.sceneValid);
        Assert.Contains(Queue, Assert.Single(stage.Problems));
        var loading = levels.LoadNextLevelAsync()!;
        stage.Frames(5);
        Assert.Equal("Empty", SceneManager.Active.Name);
        loading.AllowActivation = true;
        stage.Frames();
        Assert.True(levels.sceneValid);

        int[] queue = [.. Preferences.GetText(Queue).Split(',').Select(int.Parse)];
        Assert.Equal((10, -1), (queue.Length, queue[7]));
        Assert.Equal("ABCDE"[queue[5] % 5].ToString(), SceneManager.Active.Name);
    }

    [Fact]
    public void Stages_are_added_to_the_running_scene_and_remembered_by_each_save()
    {
        Resources.Register("Stages", static () => new TemplateLevelsDatabase
        {
            levelsPacks =
            [
                new LevelsPackData
                {
                    templatesLevelData =
                    [
                        new TemplateLevelData { templatePath = "Assets/Resources/Rooms/First.template" },
                        new TemplateLevelData { templatePath = "Assets/Resources/Rooms/Second.template" },
                    ],
                },
            ],
        });
        foreach (string name in new[] { "First", "Second" })
            Resources.Register($"Rooms/{name}", () => new Template(name, static () => new SceneObject()));
        SceneManager.Register(
            new SceneBlueprint("House", static () =>
            [
                new SceneObject
                {
                    new TemplateLevelLoader
                    {
                        stagesDatabase = Resources.Load<TemplateLevelsDatabase>("Stages")!, loadAtCreation = true,
                    },
                },
            ]),
            new SceneBlueprint("Camp", static () =>
            [
                new SceneObject { new OneSceneLevelLoader { stagesDatabase = Levels("G"), loadAtStart = true } },
            ]),
            new SceneBlueprint("Guest", static () => [new SceneObject("Tent")]));
        Visit("House");
        Assert.NotNull(SceneManager.Active.FindObject("First"));
        Complete(isSaved: false);
        Assert.NotNull(SceneManager.Active.FindObject("First"));
        Complete(isSaved: true);
        Assert.NotNull(SceneManager.Active.FindObject("Second"));

        Visit("Camp");
        Assert.Equal("Camp", SceneManager.Active.Name);
        SceneManager.LoadBeside("Guest");
        stage.Frames();
        Assert.NotNull(SceneManager.Active.FindObject("Tent"));
        Assert.Empty(stage.Problems);

        void Visit(string name)
        {
            SceneManager.Load(name);
            stage.Frames();
        }

        void Complete(bool isSaved)
        {
            var loader = SceneManager.Find<ILevelLoader>()!;
            loader.CompleteLevel();
            if (isSaved)
                User.GetData().SaveData();
            loader.LoadNextLevel();
            stage.Frames();
        }
    }
}
