using Dunefall.Engine.Running;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when a sand field is clear.</summary>
public sealed class OnSandCleaned : Condition, ConditionTutorial.IConditionTutorial, IConditionPlace
{
    /// <summary>Seconds without digging after which the sand field gleams, to set it apart from the other
    /// dunes.</summary>
    const float SecondsBeforeGleam = 4;
    const float SecondsBetweenGleams = 2.6f;

    float sinceDug = SecondsBeforeGleam;
    Player_DiggingSand? digging;

    public required SandPlaneGameplay sandPlane;

    /// <summary>Reached instead when the game has told the player that he can't dig in this field.</summary>
    public bool isFailure;

    /// <summary>Whether the hero has to empty the vacuum's bag before he can go on digging.</summary>
    bool HasToEmptyBag => digging is { IsWorthEmptying: true };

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
        if (isFailure || HasToEmptyBag || sinceDug < SecondsBeforeGleam)
            return;
        sinceDug = SecondsBeforeGleam - SecondsBetweenGleams;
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

    /// <summary>Leads nowhere while the vacuum's bag has to be emptied.</summary>
    public Place? Place => digging is null || HasToEmptyBag ? null : sandPlane.FindPlace(digging.transform.Position);

    /// <summary>Shows the share of sand that is gone, without the tolerance that lets the last heaps blow away: the
    /// player compares the bar with what he sees.</summary>
    void ShowProgress()
    {
        if (sandPlane.CleaningProgressWithoutThreshold > Progress)
            sinceDug = 0;
        Progress = sandPlane.CleaningProgressWithoutThreshold;
    }
}
