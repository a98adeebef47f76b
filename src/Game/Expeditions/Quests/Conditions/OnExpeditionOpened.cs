using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Expeditions.Quests.Conditions;

/// <summary>The player looks at the map.</summary>
public sealed class OnExpeditionOpened : Condition, ConditionTutorial.IConditionTutorial, IConditionPlace
{
    /// <summary>Where he gets to it.</summary>
    public required Transform target;

    public override void InitCondition(SceneObject owner) => UIExpedition.OnShow += CompleteCondition;
    public override void OnDisable() => UIExpedition.OnShow -= CompleteCondition;
    public void ShowTutorial() => CameraStaticService.ShowTutorCamera(target);
    public Vector3? FindPlace(Vector3 hero) => target.Position;
}
