using Dunefall.Engine.Scenes;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Expeditions.Quests.Conditions;

/// <summary>The goal of a visit of the story was reached since the game was started. For longer a treasure remembers
/// it.</summary>
public sealed class CheckExpeditionIsComplete : Condition
{
    public required ExpeditionData expeditionData;
    public required string name;

    public override void InitCondition(SceneObject owner)
    {
        if (expeditionData.GetExpeditionLevel(name) is { GoalData.IsComplete: true })
            CompleteCondition();
    }
}
