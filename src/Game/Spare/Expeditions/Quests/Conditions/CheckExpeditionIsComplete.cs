using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Spare.Expeditions.Quests.Conditions;

/// <summary>Reached if a journey of the story was completed since the game started. To check for longer, use a
/// treasure, which is saved.</summary>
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
