using System;
using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Quests.Steps;

/// <summary>Lets developers skip steps of the quest line whose object it shares.</summary>
public sealed class QuestStepDebug : Component
{
    public enum BreakQuestInclusion
    {
        None = 0,
        Exclude = 1,
        Include = 2,
    }

    /// <summary>Some goals are reached a while after they were forced, others can't be.</summary>
    const float SecondsToEnd = 3;

    IReadOnlyList<ConditionValidator> validators = [];
    Routine? running;

    protected override void OnCreate() => validators = GetAllInChildren<ConditionValidator>(includeInactive: true);
    protected override void OnDestroy() => ValidatorsSequence.DisableDelay = false;

    /// <summary>The step that runs.</summary>
    public void CompleteNextQuest()
    {
        for (int i = validators.Count - 1; i >= 0; i--)
            if (validators[i] is { sceneObject.IsActive: true, IsDone: false } step)
            {
                step.Debug_ForceComplete();
                return;
            }
    }

    /// <summary>One after another, with a pause after each, up to a step or to the end. Called again meanwhile, it
    /// stops.</summary>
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
                // The next one has to begin before it can be completed.
                for (float waited = 0; line.lastActivatedQuest == step
                    && waited < SecondsToEnd; waited += GameTime.deltaTime)
                    yield return Wait.Frame;
            }
            if (step == last && inclusion == BreakQuestInclusion.Include)
                break;
        }
        ValidatorsSequence.DisableDelay = false;
        Log.Message("OpenAllQuests completed.", this);
        onComplete?.Invoke();
    }
}
