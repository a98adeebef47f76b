using Dunefall.Game.Expeditions.Visit;
using Dunefall.Game.Interface;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Expeditions.Quests.Actions;

/// <summary>Completes the main goal of the current journey.</summary>
public sealed class CompleteMainGoal : GameAction
{
    ExpeditionSceneService? visit;
    SceneObject owner = null!;

    /// <summary>Also asks the player whether he wants to go home.</summary>
    public bool showPopup = true;

    /// <summary>Real seconds before the question, in which the player can enjoy what he has won.</summary>
    public float delay;

    /// <summary>Further seconds for a surprise that begins when the step's goals are reached. If that was before the
    /// step or in an earlier session, the surprise is over.</summary>
    public float secondsOfSurprise;

    /// <summary>Only asks the question, without completing the goal.</summary>
    public bool dontCompleteSO;

    /// <summary>Runs at the beginning of the step instead of at its end.</summary>
    public bool onStart;

    public override void OnStartAction(SceneObject owner)
    {
        visit = Node.GetExternal<ExpeditionSceneService>();
        this.owner = owner;
        if (onStart)
            Complete();
    }

    public override void FireAction()
    {
        if (!onStart)
            Complete();
    }

    void Complete()
    {
        bool isSurprise = conditionValidator is { IsInit: true, conditionArray.IsReachedEarly: false };
        float wait = delay + (isSurprise ? secondsOfSurprise : 0);
        visit?.CompleteMainGoal(showPopup && wait <= 0, dontCompleteSO);
        if (!showPopup || wait <= 0)
            return;
        Spotlight.Expect(wait);
        After(wait, owner, () => visit?.ShowPopup());
    }
}
