using Dunefall.Game.Expeditions.Visit;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Expeditions.Quests.Actions;

/// <summary>Completes the journey's main goal and asks the player whether he wants to go home.</summary>
public sealed class ShowExpeditionEndPopup : GameAction
{
    ExpeditionSceneService? visit;

    public override void OnStartAction(SceneObject owner) => visit = Node.GetExternal<ExpeditionSceneService>();
    public override void FireAction() => visit?.CompleteMainGoal(showPopup: true, dontCompleteGoal: false);
}
