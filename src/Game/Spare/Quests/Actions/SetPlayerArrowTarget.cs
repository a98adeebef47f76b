using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Spare.Quests.Actions;

/// <summary>Draws a line on the ground that leads the hero to a target.</summary>
public sealed class SetPlayerArrowTarget : GameAction
{
    SceneObject owner = null!;
    NavmeshArrow? arrow;

    public required Transform target;

    /// <summary>Draws the line while the step runs. Otherwise it changes at the end of the step.</summary>
    public bool activeByQuest;

    /// <summary>Whether the end of the step draws the line or removes it. The line is visible only while no step leads
    /// the hero elsewhere.</summary>
    public bool enable;

    /// <summary>Real seconds between the end of the step and the change.</summary>
    public float delay;

    public override void OnStartAction(SceneObject owner)
    {
        this.owner = owner;
        arrow = Node.GetExternal<NavmeshArrow>();
        if (!activeByQuest || arrow is null)
            return;
        arrow.SetActiveByQuest(true);
        arrow.SetTarget(target.Position);
    }

    public override void FireAction()
    {
        if (activeByQuest)
            arrow?.SetActiveByQuest(false);
        else
            After(delay, owner, Change);
    }

    void Change()
    {
        if (arrow is not { ActiveByQuest: false })
            return;
        arrow.Enabled = enable;
        if (enable)
            arrow.SetTarget(target.Position);
    }
}
