using Dunefall.Engine.Running;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.Quests.Steps;

/// <summary>Spares players new steps that an update has put before their place in the story. All steps before the last
/// finished one count as done, and so do side steps before the current one.</summary>
[ExecutionOrder(Turn.StoryOverride)]
public sealed class ValidatorsSequenceSaveOverride : Component
{
    protected override void OnCreate()
    {
        if (DiNodeExternal.Get<SaveService>()?.GetSceneSaveVersion() == Application.Version ||
            sceneObject.Scene?.Find<ValidatorsSequence>() is not { } line)
            return;
        var steps = line.GetAllInChildren<ConditionValidator>(includeInactive: true);
        if (SceneLoadUtility.GetPreviousSceneName() is { Length: > 0 } previous &&
            SceneLoadUtility.GetIndexScene() < SceneLoadUtility.GetSceneIDByName(previous))
            SetDone(steps, steps.Count);
        foreach (var step in steps)
            step.LoadData();
        SetDone(steps, steps.FindLastIndex(static step => step.IsDone) + 1);
        for (int i = steps.FindLastIndex(static step => !step.isFirstRun) - 1; i >= 0 && !steps[i].IsDone; i--)
            if (steps[i].isSideStep)
                steps[i].OverrideConditionsSavesAsDone();
    }

    static void SetDone(List<ConditionValidator> steps, int count)
    {
        for (int i = 0; i < count; i++)
            steps[i].OverrideConditionsSavesAsDone();
    }
}
