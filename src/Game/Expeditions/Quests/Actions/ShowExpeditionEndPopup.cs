using Dunefall.Engine.Scenes;
using Dunefall.Game.Expeditions.Visit;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Expeditions.Quests.Actions;

/// <summary>There is nothing more to do here.</summary>
public sealed class ShowExpeditionEndPopup : GameAction
{
    ExpeditionSceneService? visit;

    public override void OnStartAction(SceneObject owner) => visit = Node.GetExternal<ExpeditionSceneService>();
    public override void FireAction() => visit?.CompleteMainGoal(showPopup: true, dontCompleteGoal: false);
}
