using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Places;

/// <summary>Raises an event when a character starts to use the spot, and does nothing else. The spot has to end
/// it.</summary>
public sealed class SmartObjectCustomEvent : SmartActionObjectBehaviour
{
    public event Action? onEnter;

    protected override void Enter(SceneObject actor, IDiNode actorContainer) => onEnter?.Invoke();
    protected override void Exit(bool interrupt) { }
}
