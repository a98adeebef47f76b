using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Spare.Quests.Actions;

/// <summary>Runs code of the scene at the end of a step, and more of it after a delay.</summary>
public sealed class DelayedAction : GameAction
{
    SceneObject owner = null!;

    /// <summary>Real seconds between <see cref="onActionStart"/> and <see cref="onActionEnded"/>.</summary>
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
