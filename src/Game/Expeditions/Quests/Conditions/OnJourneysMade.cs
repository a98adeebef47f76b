using System;
using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Expeditions.Quests.Conditions;

/// <summary>The hero has been to a place so many times and done what was to be done there. It looks when the step begins: after the way home.</summary>
public sealed class OnJourneysMade : Condition, ConditionTutorial.IConditionTutorial, IConditionPlace
{
    public required ExpeditionData journey;
    public required int count;

    /// <summary>Where one goes there from.</summary>
    public required Transform target;

    public override void InitCondition(SceneObject owner)
    {
        if (journey.Level >= count)
            CompleteCondition();
    }

    public override void ForceCompleteCondition()
    {
        journey.SetLevel(Math.Max(journey.Level, count));
        UIManager.GetModule<UIExpedition>()?.ResetTutorial();
        CompleteCondition();
    }

    public Vector3? FindPlace(Vector3 hero) => target.Position;
    public void ShowTutorial() => CameraStaticService.ShowTutorCamera(target);
}
