using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Motion.StateMachines;

/// <summary>What a change of state depends on.</summary>
public abstract class Condition
{
    bool equals = true;

    /// <summary>Whenever the machine begins: here it looks up what it works with.</summary>
    protected abstract void Awake(IDiNode node);
    protected abstract bool Decide();

    /// <summary>With false it holds while it is not so.</summary>
    public void SetEquals(bool state) => equals = state;

    internal void AwakeInteral(IDiNode node) => Awake(node);
    internal bool DecideInternal() => Decide() == equals;
}
