using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Cameras;

/// <summary>Raises events when the object beside it comes into view or goes out of view.</summary>
public sealed class RendererVisibleCallback : Component
{
    double lastSignalTime;

    /// <summary>Raises events for the renderers of the objects below this one, too.</summary>
    public bool trackChilds;

    /// <summary>Seconds after an event during which no further one is raised, even if the object's visibility changes
    /// back. Negative to raise every event.</summary>
    public float signalDelay = -1;

    public event Action? onBecomeVisible;
    public event Action? onBecameInvisible;
    public event Action<bool>? OnVisibleStateChanged;

    protected override void OnCreate()
    {
        if (Get<Renderer>() is { } own)
        {
            own.BecameVisible += () => Signal(true);
            own.BecameInvisible += () => Signal(false);
        }
        if (!trackChilds)
            return;
        foreach (var renderer in GetAllInChildren<Renderer>())
        {
            if (renderer.sceneObject == sceneObject)
                continue;
            renderer.BecameVisible += () => Signal(true);
            renderer.BecameInvisible += () => Signal(false);
        }
    }

    void Signal(bool isVisible)
    {
        if (signalDelay >= 0)
        {
            if (lastSignalTime > GameTime.time)
                return;
            lastSignalTime = GameTime.time + signalDelay;
        }
        if (isVisible)
            onBecomeVisible?.Invoke();
        else
            onBecameInvisible?.Invoke();
        OnVisibleStateChanged?.Invoke(isVisible);
    }
}
