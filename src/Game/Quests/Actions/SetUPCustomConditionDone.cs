using Dunefall.Game.Upgrades.Locks;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Opens a lock that waits for the story. The lock isn't saved, so the action must run again after each
/// load.</summary>
public sealed class SetUPCustomConditionDone : GameAction
{
    public required string uniqueKey;

    /// <summary>Opens the lock at the beginning of the step instead of at its end.</summary>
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
