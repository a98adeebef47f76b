using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player;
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

    /// <summary>Shows the first open goal of the current step that can be shown, either in its own way or by flying the
    /// camera there. The line on the ground leads there, too.</summary>
    public void ShowConditionTutorial()
    {
        foreach (var step in validators)
        {
            if (step.IsDone)
                continue;
            step.Get<PathToGoal>()?.LeadAgain();
            foreach (var condition in step.conditionArray.Conditions)
                if (!condition.IsDone && Show(condition))
                    return;
            return;
        }
    }

    public static bool CanShow(Condition condition) => condition is IConditionTutorial or IConditionPlace;

    static bool Show(Condition condition)
    {
        if (condition is IConditionTutorial tutorial)
            tutorial.ShowTutorial();
        else if (condition is IConditionPlace goal && DiNodeExternal.Get<PlayerRoot>() is { } hero
            && goal.FindPlace(hero.transform.Position) is { } place)
            CameraStaticService.ShowTutorCamera(place);
        else
            return false;
        return true;
    }
}
