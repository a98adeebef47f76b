using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player;
using Dunefall.Game.Quests.GameConditions;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Testing;

/// <summary>Lets a simulated player play in one scene, frame by frame, and notes in the diary what he is doing. It ends
/// when the scene changes or the player must leave the game.</summary>
sealed class Session(Stage stage, Diary diary, Func<string, bool> mustLeave)
{
    /// <summary>First word of everything that the player does only because he has nothing else to do.</summary>
    public const string Idle = "waiting";

    const double MostSecondsInStep = 900;

    readonly Scene scene = SceneManager.Active;
    readonly ValidatorsSequence? story = SceneManager.Find<ValidatorsSequence>(includeInactive: true);

    /// <summary>The item that the player is fetching, if any.</summary>
    public CommonItem? Errand { get; set; }

    public bool HasLeft => SceneManager.Active != scene;

    /// <summary>Plays in the village, on the map and on journeys until the story is over, or until the condition is
    /// true. The condition gets the name of the current step.</summary>
    public static void Play(Stage stage, Diary diary, Func<string, bool> mustLeave, LocationType? wish = null)
    {
        while (true)
        {
            var session = new Session(stage, diary, mustLeave);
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

    /// <summary>Returns every warning and error that was logged, each only once.</summary>
    public static string Problems(Stage stage) => string.Join("\n", stage.Problems.Distinct());

    /// <summary>The current step of the story. Null on the map, and before the story has begun.</summary>
    public ConditionValidator? Step => story is { IsSequenceReady: true } ? story.lastActivatedQuest : null;

    public void Frame(string doing)
    {
        stage.Frames();
        if (HasLeft)
            throw new OperationCanceledException("The player is somewhere else");
        string step = Step?.sceneObject.name ?? (story is null ? "map" : "opening");
        // The step that asks for all buildings has an entry for each of them.
        string entry = Step?.conditionArray.Conditions is [OnEverythingUpgraded all]
            ? $"{step} {all.currentCount}/{all.maxCount}"
            : step;
        diary.Count(GameTime.unscaledDeltaTime, entry, doing.StartsWith(Idle), Errand?.name);
        if (diary.SecondsInStep > MostSecondsInStep)
            Assert.Fail(
                $"The step \"{step}\" can't be finished: after {MostSecondsInStep} s the player is still {doing}"
                + (SceneManager.Find<PlayerRoot>()?.transform is { } hero
                    ? $" at {hero.Position:0.0}. {Player.InTheWay(hero)}"
                    : "")
                + (KeyFocus.Owner is { } window ? $" The window {window.sceneObject.name} is open." : "")
                + $"\n{diary}"
                + string.Join("\n", stage.Problems));
        if (mustLeave(step))
            throw new OperationCanceledException("The player has to leave");
    }
}
