using Dunefall.Engine.Running;

namespace Dunefall.Game.Quests.Steps;

/// <summary>Lets developers skip steps. Belongs on the quest line's object.</summary>
public sealed class QuestStepDebug : Component
{
    public enum BreakQuestInclusion
    {
        None = 0,
        Exclude = 1,
        Include = 2,
    }

    /// <summary>Longest wait until the goals of a forced step are reached. Some take a moment, and some can't be forced
    /// at all.</summary>
    const float SecondsToEnd = 3;

    IReadOnlyList<ConditionValidator> validators = [];
    Routine? running;

    protected override void OnCreate() => validators = GetAllInChildren<ConditionValidator>(includeInactive: true);
    protected override void OnDestroy() => ValidatorsSequence.DisableDelay = false;

    /// <summary>Completes the current step.</summary>
    public void CompleteNextQuest()
    {
        for (int i = validators.Count - 1; i >= 0; i--)
            if (validators[i] is { sceneObject.IsActive: true, IsDone: false } step)
            {
                step.Debug_ForceComplete();
                return;
            }
    }

    /// <summary>Completes the open steps one after another, up to <paramref name="breakQuest"/> or to the end, with a
    /// pause in seconds after each. A second call while this runs stops it.</summary>
    public void CompleteAllQuests(float completeDelay, ConditionValidator? breakQuest, BreakQuestInclusion inclusion) =>
        Toggle(validators, completeDelay, breakQuest, inclusion, null);

    public void CompleteTargetQuests(IReadOnlyList<ConditionValidator> steps, Action? onComplete) =>
        Toggle(steps, 0, null, BreakQuestInclusion.None, onComplete);

    void Toggle(IReadOnlyList<ConditionValidator> steps, float pause, ConditionValidator? last,
        BreakQuestInclusion inclusion, Action? onComplete)
    {
        if (running is { IsDone: false })
        {
            running.Stop();
            ValidatorsSequence.DisableDelay = false;
        }
        else
            running = StartRoutine(Complete(steps, pause, last, inclusion, onComplete));
    }

    IEnumerator<Wait> Complete(
        IReadOnlyList<ConditionValidator> steps,
        float pause,
        ConditionValidator? last,
        BreakQuestInclusion inclusion,
        Action? onComplete)
    {
        var line = Get<ValidatorsSequence>()!;
        line.delay = 0;
        ValidatorsSequence.DisableDelay = true;
        foreach (var step in steps)
        {
            if (step == last && inclusion == BreakQuestInclusion.Exclude)
                break;
            if (step is { sceneObject.IsActive: true, IsDone: false })
            {
                step.Debug_ForceComplete();
                yield return Wait.Seconds(pause);
            }
            // The next step can't be completed before it has begun. It follows a moment after this one, or later if
            // something holds the story back, such as a welcome.
            for (float waited = 0; line.lastActivatedQuest == step
                && (step.IsDone ? !line.isAllQuestCompleted : waited < SecondsToEnd); waited += GameTime.deltaTime)
                yield return Wait.Frame;
            if (step == last && inclusion == BreakQuestInclusion.Include)
                break;
        }
        ValidatorsSequence.DisableDelay = false;
        Log.Message("OpenAllQuests completed.", this);
        onComplete?.Invoke();
    }
}
