using Dunefall.Engine.Scenes;
using Dunefall.Game.Expeditions.Visit;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Expeditions.Quests.Actions;

/// The hero has what he has come for.
public sealed class CompleteMainGoal : GameAction
{
    ExpeditionSceneService? visit;

    /// Asks him whether he wants to go home.
    public bool showPopup = true;

    /// Only asks.
    public bool dontCompleteSO;

    /// When the step begins.
    public bool onStart;

    public override void OnStartAction(SceneObject owner)
    {
        visit = Node.GetExternal<ExpeditionSceneService>();
        if (onStart)
            visit?.CompleteMainGoal(showPopup, dontCompleteSO);
    }

    public override void FireAction()
    {
        if (!onStart)
            visit?.CompleteMainGoal(showPopup, dontCompleteSO);
    }
}
