using Dunefall.Engine.Scenes;
using Dunefall.Game.Upgrades.Locks;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Opens a lock that waits for the story. Nothing saves that, so it is done again after each load.</summary>
public sealed class SetUPCustomConditionDone : GameAction
{
    public required string uniqueKey;

    /// <summary>Otherwise at the end of the step.</summary>
    public bool onStart;

    public override void OnStartAction(SceneObject owner)
    {
        if (onStart)
            CustomCondition.SetDone(uniqueKey);
    }

    public override void FireAction()
    {
        if (!onStart)
            CustomCondition.SetDone(uniqueKey);
    }
}
