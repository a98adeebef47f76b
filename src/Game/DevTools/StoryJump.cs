using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.DevTools;

/// <summary>Brings a developer to any step of the story: everything before it is done as if he had played it, and then
/// the scene begins again with that. For a step that lies behind him a new game begins first.</summary>
public sealed class StoryJump : Component
{
    /// <summary>By then everything in a scene has found its place.</summary>
    const float SecondsToSettle = 0.3f;

    /// <summary>Where the story is played.</summary>
    public required SceneReference place;

    static StoryJump() => ProcessState.OnReset(() => Goal = null);

    /// <summary>The step to which the game is on its way.</summary>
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
            // The opening holds the story back, and isn't played twice.
            SceneLoadUtility.RestartScene();
        else if (goal.IsDone)
            SavePresetsConfig.LoadSave(new GlobalSaveConfig { Save = new GlobalSave() });
        else
            line.Get<QuestStepDebug>()!.CompleteTargetQuests(before, () => Arrive(goal));
    }

    /// <summary>Behind a dark screen it goes faster.</summary>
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
