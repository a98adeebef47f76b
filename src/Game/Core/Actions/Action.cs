namespace Dunefall.Game.Core.Actions;

/// Something that is prepared once and then done.
public abstract class Action
{
    public bool IsComplete { get; protected set; }

    public abstract void Awake();
    public abstract void Activate();
}
