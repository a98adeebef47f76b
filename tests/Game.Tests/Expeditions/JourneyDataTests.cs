using System.Linq;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Inventory.Items;
using Xunit;

namespace Dunefall.Game.Tests.Expeditions;

/// <summary>Tests how a destination keeps track of the player's progress and chooses the next level.</summary>
public sealed class JourneyDataTests : OnStage
{
    static readonly CommonItem wood = new() { name = "Wood" };

    public JourneyDataTests()
    {
        SaveService.SetGlobalConfig(new GlobalSaveConfig { Save = new GlobalSave() });
        RootDatabase.SetRootDatabase(new Database { data = [new InventoryRoot { elements = [wood] }] });
        stage.Frames();
    }

    /// <summary>Loads a destination as a starting game does. Versions of the game may differ in levels and in journeys
    /// of the story.</summary>
    static ExpeditionData Load(int levels = 3, params string[] journeys)
    {
        var place = new ExpeditionData
        {
            name = "Ranch", scene = new SceneReference("Ranch"), maxLevels = levels, DefaultAvailableResources = [wood],
            EventsLevelsData = [.. journeys.Select(static one => new ExpeditionLevelData { Label = one })],
        };
        place.Load();
        return place;
    }

    [Fact]
    public void Levels_come_in_order_at_first_and_then_shuffled_the_same_way_on_every_device()
    {
        Assert.Equal([0, 1, 2, 0, 2, 1, 2, 2, 0, 1, 1, 0, 0, 0, 2, 1, 2, 1, 1, 2, 0, 0, 1, 2],
            Load().GetShuffledLevels().Take(24));
        Assert.Equal((3 * 1024, 0, 1),
            (Load().GetShuffledLevels().Count, Load().GetLoopedLevel(3 * 1024), Load().GetLoopedLevel(3 * 1024 + 1)));
        Assert.All(Enumerable.Range(0, 50), static level => Assert.Equal(0, Load(levels: 1).GetLoopedLevel(level)));
    }

    [Theory]
    [InlineData(2, "signal", "wagon", "signal", "wagon")]
    [InlineData(3, "silo", "donkey", "boards", "silo", "donkey", "boards")]
    public void A_level_returns_only_after_several_others_and_never_follows_one_of_its_own_theme(
        int others, params string[] themes)
    {
        var place = Load(levels: themes.Length);
        place.LevelThemes = themes;
        int[] order = [.. Enumerable.Range(0, 50 * themes.Length).Select(place.GetLoopedLevel)];
        Assert.Equal(Enumerable.Range(0, themes.Length), order[..themes.Length]);
        Assert.All(order.Zip(order[1..]), pair => Assert.NotEqual(themes[pair.First], themes[pair.Second]));
        for (int i = others; i < order.Length; i++)
            Assert.DoesNotContain(order[i], order[(i - others)..i]);
        Assert.All(order.CountBy(static level => level), static level => Assert.InRange(level.Value, 40, 60));
    }

    [Fact]
    public void An_interrupted_journey_continues_with_everything_that_was_found()
    {
        var place = Load(3, "Wren");
        place.SetLevel(4);
        place.EnableEvent("Wren");
        place.StartLevel();
        place.CurrentExpeditionLevelData.ResourcesData.Add(wood, 7);
        place.SetGoalCompelte();
        place.Save();
        stage.Clock.Skip(TimeSpan.FromMinutes(3));
        stage.Frames();

        var again = Load(3, "Wren");
        var visit = Load(3, "Wren").CurrentExpeditionLevelData;
        Assert.Equal((4, "Wren", true), (again.Level, again.EventName, again.EraseSceneProgress));
        Assert.Equal(
            ("Wren", true, true, 7),
            (visit.Label, visit.IsStarted, visit.GoalData.IsComplete,
                visit.ResourcesData.CollectedResourcesData.GetElementsCount(wood)));
        Assert.Equal(180, visit.SecondsPassedFromStart, 1f);
    }

    [Fact]
    public void The_time_of_a_journey_starts_only_with_the_first_visit_to_its_level()
    {
        var place = Load();
        place.StartLevel();
        string began = place.CurrentExpeditionLevelData.ExpeditionLevelStartTimestamp;
        stage.Clock.Skip(TimeSpan.FromMinutes(1));
        stage.Frames();
        place.StartLevel();
        Assert.Equal(began, place.CurrentExpeditionLevelData.ExpeditionLevelStartTimestamp);
        place.LevelUp();
        Assert.Equal((1, true), (Load().Level, Load().EraseSceneProgress));
    }

    [Fact]
    public void A_closed_destination_is_still_closed_after_a_restart()
    {
        var place = Load(1, "Soon");
        place.EnableEvent("Soon");
        place.EventOfLevel!.IsDisableEnter = true;
        place.EventOfLevel.DisableEnterText = "NOT YET";
        place.Save();
        Assert.Equal((true, "NOT YET"),
            (Load(1, "Soon").EventOfLevel!.IsDisableEnter, Load(1, "Soon").EventOfLevel!.DisableEnterText));
        Assert.Null(Load(1).EventOfLevel);
    }

    /// <summary>The saves come from an older version, a newer one, or are damaged.</summary>
    [Theory]
    [InlineData("""{"Level":9000,"Event":"Moon","NeedEraseProgress":false,"LevelData":""}""", 9000)]
    [InlineData(
        """{"Level":-3,"Event":"","LevelData":"{\"SaveItems\":[{\"slotTypeName\":\"Gone\",\"slotDataJson\":\"{\"}]}"}""", 0)]
    [InlineData("""{"Level":2,"LevelData":"{"}""", 2)]
    [InlineData("""{"Level":2,"Event":null,"LevelData":null}""", 2)]
    [InlineData("{", 0), InlineData("[1]", 0)]
    public void A_level_can_be_played_whatever_the_save_contains(string record, int level)
    {
        SaveServicePrefs.SetString("expedition_Ranch.data", record);
        var place = Load(3, "Wren");
        Assert.Equal(level, place.Level);
        Assert.InRange(place.GetLoopedLevel(place.Level), 0, 2);
        place.StartLevel();
        place.CurrentExpeditionLevelData.ResourcesData.Add(wood, 1);
        place.LevelUp();
        Assert.Equal(level + 1, Load(3, "Wren").Level);
    }

    [Fact]
    public void A_goal_with_several_treasures_is_reached_with_the_last_one()
    {
        ExpeditionTreasureType lamp = new() { name = "Lamp", canBeCompleteWithoutGoal = true };
        ExpeditionTreasureType map = new() { name = "Map", canBeCompleteWithoutGoal = true };
        ExpeditionTreasureType friend = new() { name = "Friend" };
        var place = Load();
        place.CurrentExpeditionLevelData.GoalData.Treasures = [lamp, map];
        lamp.SetComplete();
        Assert.False(place.CheckByTreasure());
        map.SetComplete();
        Assert.True(place.CheckByTreasure() && place.CurrentExpeditionLevelData.GoalData.IsComplete);
        place.CurrentExpeditionLevelData.GoalData.Treasures = [friend];
        place.SetGoalCompelte();
        Assert.True(friend.IsComplete);
    }
}
