namespace Dunefall.Game.Core.Actions;

/// <summary>Something that is prepared once and then done.</summary>
public abstract class Action
{
    public bool IsComplete { get; protected set; }

    public abstract void Awake();
    public abstract void Activate();
}
