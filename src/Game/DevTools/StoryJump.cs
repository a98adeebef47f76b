using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.DevTools;

/// <summary>Takes a developer to any step of the story. The steps before it are completed as if he had played them, and
/// then the scene restarts. For a step that he has already passed, a new game begins first.</summary>
public sealed class StoryJump : Component
{
    /// <summary>Time after the start of a scene until everything in it is ready for a jump.</summary>
    const float SecondsToSettle = 0.3f;

    /// <summary>The scene in which the story is played.</summary>
    public required SceneReference place;

    static StoryJump() => ProcessState.OnReset(() => Goal = null);

    /// <summary>The step to which the game is jumping. Null if it isn't jumping.</summary>
    public static string? Goal { get; private set; }

    public static void To(string step)
    {
        Goal = step;
        SceneManager.Find<StoryJump>()?.Advance();
    }

    protected override void OnStart() => this.DelayCall(SecondsToSettle, Advance);

    void Advance()
    {
        if (Goal is null)
            return;
        if (SceneLoadUtility.GetSceneName() != place)
        {
            SceneLoadUtility.LoadScene(place);
            return;
        }
        var line = DiNodeExternal.Get<ValidatorsSequence>()!;
        var steps = line.GetAllInChildren<ConditionValidator>(includeInactive: true);
        var before = steps.TakeWhile(static step => step.sceneObject.name != Goal).ToArray();
        if (before.Length == steps.Count)
        {
            GiveUp("isn't in the story");
            return;
        }
        var goal = steps[before.Length];
        if (goal is { IsDone: false, sceneObject.IsActive: true })
        {
            Goal = null;
            return;
        }
        Cover();
        if (!line.IsActiveAndEnabled)
            // The opening holds the story back. After a restart, it isn't played again.
            SceneLoadUtility.RestartScene();
        else if (goal.IsDone)
            SavePresetsConfig.LoadSave(new GlobalSaveConfig { Save = new GlobalSave() });
        else
            line.Get<QuestStepDebug>()!.CompleteTargetQuests(before, () => Arrive(goal));
    }

    /// <summary>Covers the game with a dark screen, because the jump is faster that way.</summary>
    static void Cover()
    {
        var curtain = UIManager.GetModule<UITransition>();
        curtain?.KillFadeTween();
        curtain?.FadeIn(time: 0, delay: 0);
    }

    static void Arrive(ConditionValidator goal)
    {
        if (goal.sceneObject.IsActive)
            SceneLoadUtility.RestartScene();
        else
            GiveUp("lies behind one that can't be skipped");
    }

    static void GiveUp(string reason)
    {
        Log.Error($"The step \"{Goal}\" {reason}");
        Goal = null;
        UIManager.GetModule<UITransition>()?.FadeOut();
    }
}
