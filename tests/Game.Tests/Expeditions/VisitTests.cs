using System.Linq;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Goals;
using Dunefall.Game.Expeditions.Levels;
using Dunefall.Game.Expeditions.Visit;
using Dunefall.Game.Tests.Core.Save;
using Dunefall.Testing;
using Xunit;

namespace Dunefall.Game.Tests.Expeditions;

/// <summary>What is left of a visit when the hero comes back to it.</summary>
public sealed class VisitTests : OnStage
{
    /// <summary>Remembers which level it was asked for.</summary>
    sealed class Layout : ExpeditionSceneService.LocationType
    {
        public int? level;
        public override void Init(int level) => this.level = level;
    }

    ExpeditionData place = null!;
    Layout layout = null!;

    /// <summary>The game begins there, in a version with so many levels and those visits.</summary>
    void Arrive(int levels, params string[] visits) => Arrive([], levels, visits);

    void Arrive(string[] themes, int levels, string[] visits)
    {
        layout = new Layout();
        place = new ExpeditionData
        {
            name = "Ranch", scene = new SceneReference("Home"), maxLevels = levels, LevelThemes = themes,
            EventsLevelsData = [.. visits.Select(static one => new ExpeditionLevelData { Label = one })],
        };
        new SavedGame(folder, () =>
        {
            var generator = new LocationGenerator
            {
                borderTemplate = new("Wall", static () => new("Wall")),
                borderCellTemplate = new("Dune", static () => new("Dune")), levelsKeys = [.. visits],
            };
            var steps = new QuestParent();
            return
            [
                new SceneObject("Visits") { generator }, new SceneObject("Steps") { steps },
                new SceneObject("Journey")
                {
                    new ExpeditionSceneService
                    {
                        data = place, defaultGeneration = layout, eventGeneration = new(generator), questParent = steps
                    },
                },
            ];
        }).Start();
    }

    static bool IsDug
    {
        get => DiNodeExternal.Get<SaveService>()!.HasSceneKey("dug");
        set => DiNodeExternal.Get<SaveService>()!.SetSaveData("dug", value);
    }

    void DigAt(int level, string visit = "")
    {
        place.SetLevel(level);
        place.EnableEvent(visit);
        place.Save();
        User.GetData().SaveData();
        Arrive(place.maxLevels, [.. place.EventsLevelsData.Select(static one => one.Label)]);
        Assert.False(IsDug);
        IsDug = true;
        DiNodeExternal.Get<SaveService>()!.SetSaveData(SaveService.LootKey, 7);
        User.GetData().SaveData();
    }

    /// <summary>Where he was, what the next version has, and whether his work is still there.</summary>
    [Theory]
    [InlineData(1, "", 3, "Wren", true), InlineData(1, "Wren", 3, "Wren", true), InlineData(1, "Wren", 5, "Wren", true)]
    [InlineData(1, "Wren", 3, "Hugo", false), InlineData(3, "", 3, "Wren", true), InlineData(3, "", 4, "Wren", false),
        InlineData(2, "", 2, "Wren", false)]
    public void A_level_is_as_it_was_left_unless_the_game_has_another_one_by_now(int level, string visit, int levels,
        string known, bool isKept)
    {
        Arrive(3, "Wren");
        DigAt(level, visit);
        Arrive(levels, known);
        Assert.Equal(isKept, IsDug);
        Assert.True(DiNodeExternal.Get<SaveService>()!.HasSceneKey(SaveService.LootKey),
            "what he has won there is lost");
        Assert.Equal(visit == known ? null : place.GetLoopedLevel(level), layout.level);
        Assert.Equal((level, visit == known ? visit : ""), (place.Level, place.EventName));
    }

    [Fact]
    public void A_visit_from_before_levels_had_themes_goes_on_and_the_next_one_follows_the_new_order()
    {
        string[] themes = ["signal", "wagon", "signal", "wagon"];
        Arrive(4);
        int level = Enumerable.Range(4, 20)
            .First(level => themes[place.GetLoopedLevel(level)] == themes[place.GetLoopedLevel(level - 1)]);
        DigAt(level);
        int? played = layout.level;
        for (int restart = 0; restart < 2; restart++)
        {
            Arrive(themes, 4, []);
            Assert.Equal((true, played), (IsDug, layout.level));
            User.GetData().SaveData();
        }
        DiNodeExternal.Get<ExpeditionSceneService>()!.CompleteExpedition(showPopup: false, dontCompleteGoal: false);
        User.GetData().SaveData();
        Arrive(themes, 4, []);
        Assert.Equal((false, level + 1, false), (IsDug, place.Level, place.IsOfPlainOrder));
    }

    [Fact]
    public void The_next_visit_begins_anew_once()
    {
        Arrive(3);
        DigAt(0);
        DiNodeExternal.Get<ExpeditionSceneService>()!.CompleteExpedition(showPopup: false, dontCompleteGoal: false);
        User.GetData().SaveData();
        Arrive(3);
        Assert.Equal((false, 1, false), (IsDug, layout.level, place.CurrentExpeditionLevelData.GoalData.IsComplete));
        IsDug = true;
        User.GetData().SaveData();
        Arrive(3);
        Assert.True(IsDug);
    }
}
