using System;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Does what the scene says at the end of a step, and something else a while later.</summary>
public sealed class DelayedAction : GameAction
{
    SceneObject owner = null!;

    /// <summary>In real seconds.</summary>
    public required float delay;
    public Action? onActionStart;
    public Action? onActionEnded;

    public override void OnStartAction(SceneObject owner) => this.owner = owner;

    public override void FireAction()
    {
        onActionStart?.Invoke();
        After(delay, owner, () => onActionEnded?.Invoke());
    }
}
