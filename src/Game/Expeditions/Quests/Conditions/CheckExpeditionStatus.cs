using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Expeditions.Quests.Conditions;

/// <summary>Reached if a treasure has been found. Checked only when the step begins, which is after every
/// journey.</summary>
public sealed class CheckExpeditionStatus : Condition, IConditionPlace
{
    public required ExpeditionTreasureType expedition;
    public Transform? target;

    /// <summary>The whole village welcomes what the hero brings home.</summary>
    public override bool IsAnnounced => true;

    public override void InitCondition(SceneObject owner)
    {
        if (expedition.IsComplete)
            CompleteCondition();
    }

    public Place? Place => target;
}
