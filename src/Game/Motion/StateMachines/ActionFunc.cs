using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Motion.StateMachines;

/// <summary>An action that calls methods of its owner.</summary>
public sealed class ActionFunc(System.Action? onEnter = null, System.Action? onExit = null,
    System.Action? onUpdate = null) : Action
{
    protected override void Awake(IDiNode node) { }
    protected override void Enter() => onEnter?.Invoke();
    protected override void Update() => onUpdate?.Invoke();
    protected override void Exit() => onExit?.Invoke();
}
