using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Keeps the goals of a step closed until the step begins.</summary>
public sealed class OpenGoals : GameAction
{
    readonly Condition[] goals;

    public OpenGoals(Condition[] goals)
    {
        this.goals = goals;
        foreach (var goal in goals)
            goal.Close();
    }

    public override void OnStartAction(SceneObject owner)
    {
        foreach (var goal in goals)
            goal.Open();
    }

    public override void FireAction() { }
}
