using System;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Timing;

/// <summary>Lends frames and routines to plain objects. It goes with its scene: subscribe again after each
/// load.</summary>
public sealed class TickService : Component
{
    static TickService? current;

    public event Action? onUpdate;
    public event Action? onLateUpdate;

    static TickService() => ProcessState.OnReset(() => current = null);

    /// <summary>Made on first use in each scene.</summary>
    public static TickService instance
    {
        get
        {
            if (current == null)
                current = SceneManager.Active.Add(new SceneObject("Tick Service")).AddComponent<TickService>();
            return current;
        }
    }

    protected override void Update() => onUpdate?.Invoke();
    protected override void LateUpdate() => onLateUpdate?.Invoke();
}
