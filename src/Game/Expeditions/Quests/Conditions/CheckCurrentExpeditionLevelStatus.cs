using Dunefall.Game.Expeditions.Visit;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Expeditions.Quests.Conditions;

/// <summary>Reached when the current journey is complete.</summary>
public sealed class CheckCurrentExpeditionLevelStatus : Condition
{
    ExpeditionSceneService? sceneService;

    public override void InitCondition(SceneObject owner)
    {
        sceneService = Node.GetExternal<ExpeditionSceneService>();
        sceneService?.OnExpeditionComplete += CompleteCondition;
    }

    public override void OnDisable() => sceneService?.OnExpeditionComplete -= CompleteCondition;
}
