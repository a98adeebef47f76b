using System.Collections.Generic;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Hints;

/// <summary>Shows the player what to do next. It shares its object with the quest line.</summary>
public sealed class ConditionTutorial : Component
{
    /// <summary>A condition that can show where it is reached.</summary>
    public interface IConditionTutorial
    {
        void ShowTutorial();
    }

    IReadOnlyList<ConditionValidator> validators = [];

    protected override void OnCreate() => validators = GetAllInChildren<ConditionValidator>(includeInactive: true);

    /// <summary>Of the first open step, the first open condition that can: in its own way, or just the place.</summary>
    public void ShowConditionTutorial()
    {
        foreach (var step in validators)
        {
            if (step.IsDone)
                continue;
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
