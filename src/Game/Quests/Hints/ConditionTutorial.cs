using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Hints;

/// <summary>Shows the player what to do next. Belongs on the quest line's object.</summary>
public sealed class ConditionTutorial : Component
{
    /// <summary>A condition with its own way to show the player where to go.</summary>
    public interface IConditionTutorial
    {
        void ShowTutorial();
    }

    IReadOnlyList<ConditionValidator> validators = [];

    protected override void OnCreate() => validators = GetAllInChildren<ConditionValidator>(includeInactive: true);

    /// <summary>Flies the camera to the goal of the current step, and leads the hero there again. The first open goal
    /// that has something more to show does so. Between two steps, there is nothing to show.</summary>
    /// <param name="isAsked">Whether the player has asked for the way. Otherwise, he is only reminded, and the line
    /// still leads to what he needs first.</param>
    public void ShowConditionTutorial(bool isAsked = true)
    {
        foreach (var step in validators)
        {
            if (step is not { sceneObject.IsActive: true, IsDone: false })
                continue;
            if (step.Get<PathToGoal>()?.LeadAgain(isAsked) is { } place)
                CameraStaticService.ShowTutorCamera(place.Thing?.Position ?? place.Spot);
            // While the camera is on its way, it doesn't follow a goal that would show another place.
            foreach (var condition in step.conditionArray.Conditions)
                if (!condition.IsDone && condition is IConditionTutorial tutorial)
                {
                    tutorial.ShowTutorial();
                    return;
                }
            return;
        }
    }

    public static bool CanShow(Condition condition) => condition is IConditionTutorial or IConditionPlace;
}
