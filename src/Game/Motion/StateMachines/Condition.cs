using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Motion.StateMachines;

/// What a change of state depends on.
public abstract class Condition
{
    bool equals = true;

    /// Whenever the machine begins: here it looks up what it works with.
    protected abstract void Awake(IDiNode node);
    protected abstract bool Decide();

    /// With false it holds while it is not so.
    public void SetEquals(bool state) => equals = state;

    internal void AwakeInteral(IDiNode node) => Awake(node);
    internal bool DecideInternal() => Decide() == equals;
}
