using System.Numerics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>A plane of sand is clear.</summary>
public sealed class OnSandCleaned : Condition, ConditionTutorial.IConditionTutorial, IConditionPlace
{
    /// <summary>As long as nobody digs there, it shines up every few seconds: that is how it is told from the other
    /// dunes.</summary>
    const float SecondsToWait = 4;
    const float SecondsBetweenGleams = 2.6f;

    float sinceDug = SecondsToWait;
    Player_DiggingSand? digging;

    public required SandPlaneGameplay sandPlane;

    /// <summary>Waits until the player has been told that he can't dig there.</summary>
    public bool isFailure;

    public override void InitCondition(SceneObject owner)
    {
        digging = Node.GetExternal<PlayerRoot>()?.GetInChildren<Player_DiggingSand>(includeInactive: true);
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

    public override void Update()
    {
        sinceDug += GameTime.deltaTime;
        if (isFailure || sinceDug < SecondsToWait)
            return;
        sinceDug = SecondsToWait - SecondsBetweenGleams;
        sandPlane.Gleam();
    }

    public override void ForceCompleteCondition()
    {
        if (isFailure)
            CompleteCondition();
        else
            sandPlane.ForceClean();
    }

    public void ShowTutorial() => sandPlane.ShowTutorialToSand();

    /// <summary>None while he can take no more sand: then others lead him to where he gets rid of it.</summary>
    public Vector3? FindPlace(Vector3 hero) =>
        isFailure ? sandPlane.transform.Position : digging is { IsOverheated: true } ? null
            : sandPlane.FindNearestSand(hero);

    /// <summary>As much as is gone, since that is what the player sees: of the last heaps, which blow away, none is the
    /// one he has missed.</summary>
    void ShowProgress()
    {
        if (sandPlane.CleaningProgressWithoutThreshold > Progress)
            sinceDug = 0;
        Progress = sandPlane.CleaningProgressWithoutThreshold;
    }
}
