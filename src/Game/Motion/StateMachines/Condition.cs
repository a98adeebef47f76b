using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Motion.StateMachines;

/// <summary>A condition for a change of state.</summary>
public abstract class Condition
{
    bool equals = true;

    /// <summary>Called whenever the machine starts. The condition looks up the parts of the character here that it
    /// needs.</summary>
    protected abstract void Awake(IDiNode node);
    protected abstract bool Decide();

    /// <summary>Sets the answer for which the state changes. With false, the condition must not be met.</summary>
    public void SetEquals(bool state) => equals = state;

    internal void AwakeInteral(IDiNode node) => Awake(node);
    internal bool DecideInternal() => Decide() == equals;
}
