using Dunefall.Game.Player.ShowMeHow;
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

    /// <summary>The current step; null between two steps.</summary>
    ConditionValidator? Step
    {
        get
        {
            foreach (var step in validators)
                if (step is { sceneObject.IsActive: true, IsDone: false })
                    return step;
            return null;
        }
    }

    /// <summary>Places that the current step is about. <see cref="ShowConditionTutorial"/> shows the first of
    /// them.</summary>
    public IEnumerable<Place> Sights => Step?.Get<PathToGoal>()?.FindSights() ?? [];

    /// <summary>Flies the camera to the goal of the current step, and leads the hero there again. The first open goal
    /// that has something more to show does so. Between two steps, there is nothing to show.</summary>
    /// <param name="isAsked">Whether the player has asked for the way. Otherwise, he is only reminded, and the line
    /// still leads to what he needs first.</param>
    public void ShowConditionTutorial(bool isAsked = true)
    {
        if (Step is not { } step)
            return;
        if (step.Get<PathToGoal>()?.LeadAgain(isAsked) is { } place)
        {
            if (place.Thing is { } thing)
                CameraStaticService.ShowTutorCamera(thing);
            else
                CameraStaticService.ShowTutorCamera(place.Spot);
        }
        // While the camera is on its way, it doesn't follow a goal that would show another place.
        foreach (var condition in step.conditionArray.Conditions)
            if (!condition.IsDone && condition is IConditionTutorial tutorial)
            {
                tutorial.ShowTutorial();
                return;
            }
    }

    public static bool CanShow(Condition condition) => condition is IConditionTutorial or IConditionPlace;
}
