using Dunefall.Engine.Scenes;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// A plane of sand is clear.
public sealed class OnSandCleaned : Condition, ConditionTutorial.IConditionTutorial
{
    public required SandPlaneGameplay sandPlane;

    /// Waits until the player has been told that he can't dig there.
    public bool isFailure;

    public override void InitCondition(SceneObject owner)
    {
        if (sandPlane.IsCleaned)
            CompleteCondition();
        else if (isFailure)
            sandPlane.OnFailure += CompleteCondition;
        else
        {
            ShowProgress();
            sandPlane.OnCleaned += CompleteCondition;
            sandPlane.OnCleaning += ShowProgress;
        }
    }

    public override void ForceCompleteCondition()
    {
        if (isFailure)
            CompleteCondition();
        else
            sandPlane.ForceClean();
    }

    public void ShowTutorial() => sandPlane.ShowTutorialToSand();

    void ShowProgress() => Progress = sandPlane.CleaningProgressNormalized;
}
