using Dunefall.Engine.Scenes;
using Dunefall.Game.Expeditions.Visit;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Expeditions.Quests.Actions;

/// The hero has what he has come for.
public sealed class CompleteMainGoal : GameAction
{
    ExpeditionSceneService? visit;
    SceneObject owner = null!;

    /// Asks him whether he wants to go home.
    public bool showPopup = true;

    /// In real seconds: he looks at what he has won before he is asked.
    public float delay;

    /// Only asks.
    public bool dontCompleteSO;

    /// When the step begins.
    public bool onStart;

    public override void OnStartAction(SceneObject owner)
    {
        (visit, this.owner) = (Node.GetExternal<ExpeditionSceneService>(), owner);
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
        if (showPopup && delay > 0)
            After(delay, owner, () => visit?.ShowPopup());
    }
}
