using System.Linq;
using Dunefall.Game.Quests.Actions;
using Dunefall.Game.Quests.Steps;
using Xunit;

namespace Dunefall.Game.Tests.Quests;

public sealed class ConditionTests : OnStage
{
    ConditionValidator Begin(params Condition[] conditions)
    {
        var step = stage.Add(new ConditionValidator { conditionArray = { Conditions = conditions } }, "Step");
        stage.Frames();
        return step;
    }

    [Fact]
    public void A_step_is_done_when_all_its_goals_are_reached_and_shows_their_mean_progress()
    {
        Count wood = new(10);
        Count stone = new(10);
        Count bonus = new(10);
        bonus.SetIgnoreProgressInArray();
        var step = Begin(wood, stone, bonus);
        int done = 0;
        step.onValidated += () => done++;
        wood.To(10);
        stone.To(5);
        Assert.Equal(0.75f, step.Progress);
        stone.To(10);
        wood.CompleteCondition();
        Assert.Equal((1f, false, 0), (step.Progress, step.IsDone, done));
        bonus.To(10);
        Assert.Equal((true, 1, 1), (step.IsDone, done, wood.endings));
    }

    /// <summary>A villager who is loaded a little later than his step reaches its goal at such a moment.</summary>
    [Fact]
    public void The_effects_of_a_step_also_run_if_its_goal_is_reached_before_the_first_frame()
    {
        Count goal = new(1);
        int effects = 0;
        stage.Add(new SceneObject("Step")
        {
            new ConditionValidator { conditionArray = { Conditions = [goal] } },
            new GameActionOnValidation { events = [new CustomAction { onActionFire = () => effects++ }] },
        });
        goal.To(1);
        stage.Frames(2);
        Assert.Equal(1, effects);
    }

    [Theory]
    [InlineData(0, 0f), InlineData(1, 0f)]
    public void A_step_without_goals_that_count_stays_at_zero_progress(int ignored, float progress)
    {
        var conditions = Enumerable.Range(0, ignored).Select(static _ => new Count(2)).ToArray();
        foreach (var one in conditions)
            one.SetIgnoreProgressInArray();
        var step = Begin(conditions);
        stage.Run(0.1);
        Assert.Equal((progress, false), (step.Progress, step.IsDone));
    }

    [Fact]
    public void Goals_continue_unchanged_in_another_scene_and_unknown_classes_in_the_save_are_rejected()
    {
        SerializedConditionsData.Exportable[typeof(Count).FullName!] = static () => new Count();
        try
        {
            Assert.True(
                new ConditionArray { Conditions = [new Count(3), new Count(7)] }.ExportConditions(out string? json));
            var fresh = new ConditionArray();
            fresh.ImportConditions(json);
            Assert.Equal([3, 7], fresh.GetConditions<Count>().Select(static one => one.Goal));
            fresh.ImportConditions(json!.Replace("\"Json\":\"7\",\"Type\":\"" + typeof(Count).FullName,
                "\"Json\":\"7\",\"Type\":\"System.Text.StringBuilder"));
            Assert.Equal([3], fresh.GetConditions<Count>().Select(static one => one.Goal));
            Assert.Contains("System.Text.StringBuilder", Assert.Single(stage.Problems));
        }
        finally
        {
            SerializedConditionsData.Exportable.Remove(typeof(Count).FullName!);
        }
        Assert.False(new ConditionArray().ExportConditions(out _));
    }
}
