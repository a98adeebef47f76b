using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Expeditions.Quests.Conditions;

/// <summary>Reached when the player opens the map.</summary>
public sealed class OnExpeditionOpened : Condition, ConditionTutorial.IConditionTutorial, IConditionPlace
{
    /// <summary>The place from which the hero gets to the map.</summary>
    public required Transform target;

    public override void InitCondition(SceneObject owner) => UIExpedition.OnShow += CompleteCondition;
    public override void OnDisable() => UIExpedition.OnShow -= CompleteCondition;
    public void ShowTutorial() => CameraStaticService.ShowTutorCamera(target);
    public Vector3? FindPlace(Vector3 hero) => target.Position;
}
