using System;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Quests.Actions;

/// Does what the scene says at the end of a step, and something else a while later.
public sealed class DelayedAction : GameAction
{
    SceneObject owner = null!;

    /// In real seconds.
    public required float delay;
    public Action? onActionStart, onActionEnded;

    public override void OnStartAction(SceneObject owner) => this.owner = owner;

    public override void FireAction()
    {
        onActionStart?.Invoke();
        After(delay, owner, () => onActionEnded?.Invoke());
    }
}
