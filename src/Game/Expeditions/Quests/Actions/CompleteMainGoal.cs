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
        visit?.CompleteMainGoal(showPopup && delay <= 0, dontCompleteSO);
        if (!showPopup || delay <= 0)
            return;
        Spotlight.Expect(delay);
        After(delay, owner, () => visit?.ShowPopup());
    }
}
