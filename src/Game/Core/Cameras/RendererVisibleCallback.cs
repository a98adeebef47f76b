using System;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Cameras;

/// <summary>Tells whether a thing is in view. It sits beside what is seen of it.</summary>
public sealed class RendererVisibleCallback : Component
{
    double lastSignalTime;

    /// <summary>What is seen below it counts as well.</summary>
    public bool trackChilds;

    /// <summary>For so many seconds after a signal no other comes, which may swallow the opposite one; below 0 none is
    /// lost.</summary>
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
