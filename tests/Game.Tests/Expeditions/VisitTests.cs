using System.Linq;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Goals;
using Dunefall.Game.Expeditions.Levels;
using Dunefall.Game.Expeditions.Visit;
using Dunefall.Game.Tests.Core.Save;
using Xunit;

namespace Dunefall.Game.Tests.Expeditions;

/// <summary>Tests what remains of a journey's place when the hero comes back to it.</summary>
public sealed class VisitTests : OnStage
{
    /// <summary>Stands in for the place and remembers which level it had to create.</summary>
    sealed class Layout : ExpeditionSceneService.LocationType
    {
        public int? level;
        public override void Init(int level) => this.level = level;
    }

    ExpeditionData place = null!;
    Layout layout = null!;

    /// <summary>Starts the game on a journey, in a version with the given number of levels and the given journeys of
    /// the story.</summary>
    void Arrive(int levels, params string[] journeys) => Arrive([], levels, journeys);

    void Arrive(string[] themes, int levels, string[] journeys)
    {
        layout = new Layout();
        place = new ExpeditionData
        {
            name = "Ranch", scene = new SceneReference("Home"), maxLevels = levels, LevelThemes = themes,
            EventsLevelsData = [.. journeys.Select(static one => new ExpeditionLevelData { Label = one })],
        };
        new SavedGame(folder, () =>
        {
            var generator = new LocationGenerator
            {
                borderTemplate = new("Wall", static () => new("Wall")),
                borderCellTemplate = new("Dune", static () => new("Dune")), levelsKeys = [.. journeys],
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

    void DigAt(int level, string journey = "")
    {
        place.SetLevel(level);
        place.EnableEvent(journey);
        place.Save();
        User.GetData().SaveData();
        Arrive(place.maxLevels, [.. place.EventsLevelsData.Select(static one => one.Label)]);
        Assert.False(IsDug);
        IsDug = true;
        DiNodeExternal.Get<SaveService>()!.SetSaveData(SaveService.LootKey, 7);
        User.GetData().SaveData();
    }

    /// <summary>Each case: the level and the journey where the hero was, the levels and the journey that the next
    /// version has, and whether the dug sand is still gone there.</summary>
    [Theory]
    [InlineData(1, "", 3, "Wren", true), InlineData(1, "Wren", 3, "Wren", true), InlineData(1, "Wren", 5, "Wren", true)]
    [InlineData(1, "Wren", 3, "Hugo", false), InlineData(3, "", 3, "Wren", true), InlineData(3, "", 4, "Wren", true),
        InlineData(2, "", 2, "Wren", false)]
    public void A_level_stays_as_the_hero_left_it_unless_an_update_has_replaced_it(int level,
        string journey, int levels,
        string known, bool isKept)
    {
        Arrive(3, "Wren");
        DigAt(level, journey);
        Arrive(levels, known);
        Assert.Equal(isKept, IsDug);
        Assert.True(DiNodeExternal.Get<SaveService>()!.HasSceneKey(SaveService.LootKey),
            "what he has won there is lost");
        Assert.Equal(journey == known ? null : place.GetLoopedLevel(level), layout.level);
        Assert.Equal((level, journey == known ? journey : ""), (place.Level, place.EventName));
    }

    [Fact]
    public void A_journey_from_a_version_without_themes_continues_and_the_next_one_follows_the_new_order()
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
        Assert.Equal((false, level + 1, null), (IsDug, place.Level, place.BegunDesign));
    }

    [Fact]
    public void The_first_visit_to_the_next_level_starts_with_a_fresh_place()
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
