using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Motion.StateMachines;

/// <summary>What a character does while it is in a state.</summary>
public abstract class Action
{
    /// <summary>Whenever the machine begins: here it looks up what it works with.</summary>
    protected abstract void Awake(IDiNode node);
    protected abstract void Enter();
    protected abstract void Update();
    protected abstract void Exit();

    internal void Init(IDiNode node) => Awake(node);
    internal void EnterInternal() => Enter();
    internal void UpdateInternal() => Update();
    internal void ExitInternal() => Exit();
}
