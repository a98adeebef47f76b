using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Expeditions.Quests.Conditions;

/// <summary>Reached when the player opens the map.</summary>
public sealed class OnExpeditionOpened : Condition, IConditionPlace
{
    /// <summary>The place from which the hero gets to the map.</summary>
    public required Transform target;

    public override void InitCondition(SceneObject owner) => UIExpedition.OnShow += CompleteCondition;
    public override void OnDisable() => UIExpedition.OnShow -= CompleteCondition;
    public Place? Place => new(target) { IsExact = true };
}
