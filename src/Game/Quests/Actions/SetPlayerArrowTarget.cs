using Dunefall.Engine.Scenes;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Draws the line on the ground that leads the hero to something.</summary>
public sealed class SetPlayerArrowTarget : GameAction
{
    SceneObject owner = null!;
    NavmeshArrow? arrow;

    public required Transform target;

    /// <summary>Leads there while the step runs. Otherwise the line is turned when the step is done.</summary>
    public bool activeByQuest;

    /// <summary>At the end of the step: led there, or no longer led; after so many real seconds, if no step leads then.</summary>
    public bool enable;
    public float delay;

    public override void OnStartAction(SceneObject owner)
    {
        this.owner = owner;
        arrow = Node.GetExternal<NavmeshArrow>();
        if (!activeByQuest || arrow is null)
            return;
        Lead();
        arrow.SetActiveByQuest(true);
    }

    public override void FireAction()
    {
        if (arrow is null)
            return;
        if (activeByQuest)
        {
            arrow.SetActiveByQuest(false);
            arrow.Enabled = false;
        }
        else
            After(delay, owner, Turn);
    }

    void Turn()
    {
        if (arrow!.ActiveByQuest)
            return;
        if (enable)
            Lead();
        else
            arrow.Enabled = false;
    }

    void Lead()
    {
        arrow!.Enabled = true;
        arrow.SetTarget(target.Position);
    }
}
