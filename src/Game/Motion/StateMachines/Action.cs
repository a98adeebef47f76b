using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Motion.StateMachines;

/// <summary>What a character does while a state machine is in a certain state.</summary>
public abstract class Action
{
    /// <summary>Called whenever the machine starts. The action looks up the parts of the character here that it
    /// needs.</summary>
    protected abstract void Awake(IDiNode node);
    protected abstract void Enter();
    protected abstract void Update();
    protected abstract void Exit();

    internal void Init(IDiNode node) => Awake(node);
    internal void EnterInternal() => Enter();
    internal void UpdateInternal() => Update();
    internal void ExitInternal() => Exit();
}
