using System.Collections.Generic;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Hints;

/// Shows the player what to do next. It shares its object with the quest line.
public sealed class ConditionTutorial : Component
{
    /// A condition that can show where it is reached.
    public interface IConditionTutorial
    {
        void ShowTutorial();
    }

    IReadOnlyList<ConditionValidator> validators = [];

    protected override void OnCreate() => validators = GetAllInChildren<ConditionValidator>(includeInactive: true);

    /// Of the first open step, the first open condition that can.
    public void ShowConditionTutorial()
    {
        foreach (var step in validators)
        {
            if (step.IsDone)
                continue;
            foreach (var condition in step.conditionArray.Conditions)
                if (condition is IConditionTutorial tutorial && !condition.IsDone)
                {
                    tutorial.ShowTutorial();
                    return;
                }
            return;
        }
    }
}
