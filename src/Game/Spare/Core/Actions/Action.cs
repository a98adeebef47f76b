namespace Dunefall.Game.Spare.Core.Actions;

/// <summary>An action that is prepared once, in <see cref="Awake"/>, and carried out later.</summary>
public abstract class Action
{
    public bool IsComplete { get; protected set; }

    public abstract void Awake();
    public abstract void Activate();
}
