namespace Dunefall.Game.Player.View;

/// <summary>Raises events when its object is activated or deactivated.</summary>
public sealed class EventOnEnable : Component
{
    public event Action? eventOnEnable;
    public event Action? eventOnDisable;

    protected override void OnEnable() => eventOnEnable?.Invoke();
    protected override void OnDisable() => eventOnDisable?.Invoke();
}
