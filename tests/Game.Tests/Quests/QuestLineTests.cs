using System.IO;
using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Quests.Actions;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Tests.Core.Save;
using Xunit;

namespace Dunefall.Game.Tests.Quests;

public sealed class QuestLineTests : OnStage
{
    readonly Dictionary<string, Count> goals = [];
    readonly List<string> events = [];
    ValidatorsSequence line = null!;
    bool reportsLevels;

    /// <summary>Starts the game with steps of the given names. Each has the goal to count to 10.</summary>
    void Start(params string[] steps) => Start(static _ => { }, steps);

    void Start(Action<ConditionValidator> change, params string[] steps)
    {
        events.Clear();
        new SavedGame(folder, () =>
        {
            line = new ValidatorsSequence();
            line.OnSequenceReady += () => events.Add("ready");
            line.OnQuestComplete += () => events.Add($"paid {line.CurrentID}");
            var keys = new TemplateSaveKeysContainer();
            var parent = new SceneObject("Quest Line")
            {
                line, keys, new ValidatorsSequenceSaveOverride(), new QuestStepDebug()
            };
            if (reportsLevels)
                parent.Add(new MainQuestsLevelEvents());
            foreach (string name in steps)
            {
                var step = new ConditionValidator { conditionArray = { Conditions = [goals[name] = new Count(10)] } };
                step.onValidated += () => events.Add(name);
                change(step);
                keys.keys.Add(step, name);
                parent.Add(new SceneObject(name, active: false)
                {
                    step,
                    new GameActionOnValidation
                    {
                        events = [new CustomAction
                        {
                            onActionStart = () => events.Add(name + " begins"),
                            onActionFire = () => events.Add(name + " ends")
                        }],
                    },
                });
            }
            return [parent];
        }).Start();
        stage.Run(0.5);
    }

    string Running => line.validators.Single(static step => step.sceneObject.IsActive && !step.IsDone).sceneObject.name;

    void Finish(params string[] steps)
    {
        foreach (string step in steps)
        {
            goals[step].To(10);
            stage.Run(0.3);
        }
    }

    static void Save() => User.GetData().SaveData();

    [Fact]
    public void Steps_follow_one_another_and_a_restarted_game_continues_at_the_open_step()
    {
        Start("chest", "sand", "sieve", "bench");
        Assert.Equal(["ready", "chest begins"], events);
        events.Clear();
        goals["chest"].To(10);
        Assert.Equal(["chest", "paid 1", "chest ends"], events);
        stage.Run(0.05);
        Assert.False(line.validators[1].sceneObject.IsActive);
        stage.Run(0.1);
        Assert.Equal("sand", Running);
        Finish("sand");
        goals["sieve"].To(6);
        Save();

        Start("chest", "sand", "sieve", "bench");
        Assert.Equal(("sieve", 6), (Running, goals["sieve"].number));
        Assert.Equal(["ready", "sieve begins"], events);
        Assert.False(line.validators[2].isFirstRun);
        Finish("sieve", "bench");
        Assert.True(line.isAllQuestCompleted);
        Assert.Empty(stage.Problems);
    }

    /// <summary>After 0.05 seconds the second step hasn't begun yet, after 0.5 seconds it has. Closing the game at
    /// either moment must not repeat or lose a report.</summary>
    [Theory]
    [InlineData(0.05), InlineData(0.5)]
    public void Each_step_is_reported_once_no_matter_when_the_game_is_closed(double seconds)
    {
        reportsLevels = true;
        Start("chest", "sand", "sieve");
        goals["chest"].To(10);
        stage.Run(seconds);
        Save();
        Start("chest", "sand", "sieve");
        Finish("sand");
        Assert.Equal(["started: 1_chest, 1", "completed: 1_chest, 1", "started: 2_sand, 2", "completed: 2_sand, 2",
            "started: 3_sieve, 3"],
            from text in stage.Told
            where text.StartsWith("Plovex: level ", StringComparison.Ordinal)
            select text["Plovex: level ".Length..text.IndexOf(", 0", StringComparison.Ordinal)]);
    }

    [Fact]
    public void A_finished_step_is_saved_before_the_next_one_begins()
    {
        Start("chest", "sand");
        goals["chest"].To(10);
        stage.Frames();
        Start("chest", "sand");
        Assert.Equal("sand", Running);
    }

    [Theory]
    [InlineData("sand", "chest sieve bench")]
    [InlineData("chest", "sand sieve bench")]
    [InlineData("sieve", "chest sand bench")]
    public void The_story_continues_after_an_update_that_removes_a_step(string gone, string left)
    {
        Start("chest", "sand", "sieve", "bench");
        Finish("chest", "sand");
        Save();
        Start(left.Split(' '));
        Assert.Equal(gone == "sieve" ? "bench" : "sieve", Running);
    }

    [Fact]
    public void New_steps_of_an_update_count_as_done_if_the_player_has_finished_a_later_one()
    {
        Start("chest", "sand", "sieve");
        Finish("chest", "sand");
        Save();
        MakeSaveOlder();
        Start("chest", "cave", "sand", "sieve");
        Assert.Equal("sieve", Running);
    }

    [Theory]
    [InlineData(false, "cave"), InlineData(true, "sieve")]
    public void A_new_side_step_of_an_update_is_skipped_by_players_who_have_begun_a_later_step(bool isSideStep,
        string expected)
    {
        Start("chest", "sand", "sieve");
        Finish("chest", "sand");
        Save();
        MakeSaveOlder();
        Start(step => step.isSideStep = isSideStep, "chest", "sand", "cave", "sieve");
        Assert.Equal(expected, Running);
    }

    [Fact]
    public void A_player_who_has_done_nothing_yet_begins_with_the_first_step_after_an_update()
    {
        Start("chest", "sand");
        Save();
        MakeSaveOlder();
        Start("chest", "sand");
        Assert.Equal("chest", Running);
    }

    [Fact]
    public void A_step_whose_goal_was_reached_early_is_still_shown_and_paid()
    {
        Start(static step =>
        {
            step.secondsToRead = 1;
            step.conditionArray.Conditions[0].SetSaveData("10");
        }, "chest");
        Assert.Equal(["ready", "chest begins"], events);
        stage.Run(1);
        Assert.Equal(["ready", "chest begins", "chest", "paid 1", "chest ends"], events);
        Assert.True(line.isAllQuestCompleted);
    }

    [Theory]
    [InlineData(false, "chest"), InlineData(true, "chest,sand")]
    public void The_pause_after_a_step_is_skipped_if_its_goal_was_reached_early(bool skipsPauseWhenEarly,
        string expected)
    {
        Start(step =>
        {
            step.overrideSequenceDelay = 5;
            step.skipsPauseWhenEarly = skipsPauseWhenEarly;
            if (goals.Count == 1)
                step.conditionArray.Conditions[0].SetSaveData("10");
        }, "chest", "sand");
        stage.Run(1);
        Assert.Equal(expected,
            string.Join(',', line.validators.Where(static step => step.sceneObject.IsActive)
            .Select(static step => step.sceneObject.name)));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_step_that_only_prepares_for_the_next_one_is_skipped_once_the_next_goal_is_reached(
        bool isReachedBefore)
    {
        var gateKey = new Count(10);
        if (isReachedBefore)
            gateKey.SetSaveData("10");
        Start(
            step =>
            {
                step.overrideSequenceDelay = 5;
                if (goals.Count == 1)
                    step.preparesFor = new ConditionArray { Conditions = [gateKey] };
            },
            "sand",
            "key");
        if (!isReachedBefore)
        {
            stage.Run(1);
            Assert.Equal("sand", Running);
            gateKey.To(10);
        }
        stage.Run(0.5);
        Assert.Equal("key", Running);
        Save();
        Start("sand", "key");
        Assert.Equal("key", Running);
    }

    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "chest,chest begins,chest ends")]
    public void Lasting_effects_of_a_finished_step_are_repeated_after_a_restart(bool lasts, string expected)
    {
        Start("chest", "sand");
        Finish("chest");
        Start(step => step.validateOnLoadIfDone = lasts, "chest", "sand");
        Assert.Equal(expected, string.Join(',', events.Where(static one => one.StartsWith("chest"))));
    }

    [Fact]
    public void Skipping_steps_goes_on_behind_those_whose_goal_was_already_reached()
    {
        Start("chest", "sand", "cave", "sieve");
        goals["sand"].number = 10;
        line.Get<QuestStepDebug>()!.CompleteTargetQuests([.. line.validators.Take(3)], null);
        stage.Run(1);
        Assert.Equal("sieve", Running);
    }

    /// <summary>Something may hold the story back for longer than a step needs to end, such as a welcome.</summary>
    [Fact]
    public void Skipping_steps_goes_on_once_nothing_holds_the_story_back_any_more()
    {
        Start("chest", "sand", "cave", "sieve");
        line.isHeld = true;
        line.Get<QuestStepDebug>()!.CompleteTargetQuests([.. line.validators.Take(3)], null);
        stage.Run(10);
        line.isHeld = false;
        stage.Run(1);
        Assert.Equal("sieve", Running);
    }

    void MakeSaveOlder()
    {
        foreach (string file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
            ByHand.Edit(file, static text =>
                text.Replace($"\"saveVersion\": \"{Application.Version}\"", "\"saveVersion\": \"0.1.0\""));
    }
}
