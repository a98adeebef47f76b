using System;
using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player;
using Dunefall.Game.Quests.GameConditions;
using Dunefall.Game.Quests.Steps;
using Xunit;

namespace Dunefall.Testing;

/// <summary>One sitting at the game, until somebody calls the player away. He moves the time on, frame by frame, and
/// says what he is about. It ends where the scene does.</summary>
sealed class Session(Stage stage, Diary diary, Func<string, bool> isCalledAway)
{
    /// <summary>How everything begins that he does while he can do nothing else.</summary>
    public const string Idle = "waiting";

    const double LongestStep = 900;

    readonly Scene scene = SceneManager.Active;
    readonly ValidatorsSequence? story = SceneManager.Find<ValidatorsSequence>(includeInactive: true);

    /// <summary>What he is after, as long as he fetches something.</summary>
    public CommonItem? Errand { get; set; }

    public bool HasLeft => SceneManager.Active != scene;

    /// <summary>At home, over the map and on journeys, until the story has no more for him or somebody calls him
    /// away.</summary>
    public static void Play(Stage stage, Diary diary, Func<string, bool> isCalledAway, LocationType? wish = null)
    {
        while (true)
        {
            var session = new Session(stage, diary, isCalledAway);
            try
            {
                if (SceneManager.Active.Name == SceneNames.Map)
                    new MapReader(session, wish).Travel();
                else
                    new Stranger(session).Play();
                return;
            }
            catch (OperationCanceledException) when (session.HasLeft)
            {
            }
            catch (OperationCanceledException)
            {
                return;
            }
        }
    }

    /// <summary>Every warning and error that was logged, once.</summary>
    public static string Problems(Stage stage) => string.Join("\n", stage.Problems.Distinct());

    /// <summary>None before the story has begun, and on the map.</summary>
    public ConditionValidator? Step => story is { IsSequenceReady: true } ? story.lastActivatedQuest : null;

    public void Frame(string doing)
    {
        stage.Frames();
        if (HasLeft)
            throw new OperationCanceledException("The player is somewhere else");
        string step = Step?.sceneObject.name ?? (story is null ? "map" : "opening");
        // There each building is an errand of its own.
        string entry = Step?.conditionArray.Conditions is [OnEverythingUpgraded all]
            ? $"{step} {all.currentCount}/{all.maxCount}"
            : step;
        diary.Count(GameTime.unscaledDeltaTime, entry, doing.StartsWith(Idle), Errand?.name);
        if (diary.SecondsInStep > LongestStep)
            Assert.Fail(
                $"The step \"{step}\" can't be finished: after {LongestStep} s he is still {doing} at {SceneManager.Find<PlayerRoot>()?.transform.Position:0.0}.\n{diary}{string.Join("\n", stage.Problems)}");
        if (isCalledAway(step))
            throw new OperationCanceledException("The player has to leave");
    }
}
