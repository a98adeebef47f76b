using Dunefall.Engine.Scenes;
using Dunefall.Game.Expeditions.Visit;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Expeditions.Quests.Actions;

/// <summary>The hero has what he has come for.</summary>
public sealed class CompleteMainGoal : GameAction
{
    ExpeditionSceneService? visit;
    SceneObject owner = null!;

    /// <summary>Asks him whether he wants to go home.</summary>
    public bool showPopup = true;

    /// <summary>In real seconds: he looks at what he has won before he is asked.</summary>
    public float delay;

    /// <summary>Only asks.</summary>
    public bool dontCompleteSO;

    /// <summary>When the step begins.</summary>
    public bool onStart;

    public override void OnStartAction(SceneObject owner)
    {
        visit = Node.GetExternal<ExpeditionSceneService>();
        this.owner = owner;
        if (onStart)
            Complete();
    }

    public override void FireAction()
    {
        if (!onStart)
            Complete();
    }

    void Complete()
    {
        visit?.CompleteMainGoal(showPopup && delay <= 0, dontCompleteSO);
        if (showPopup && delay > 0)
            After(delay, owner, () => visit?.ShowPopup());
    }
}
