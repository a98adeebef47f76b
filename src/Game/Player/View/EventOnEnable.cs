using System;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.View;

/// <summary>Lets a scene react to an object going on or off.</summary>
public sealed class EventOnEnable : Component
{
    public event Action? eventOnEnable;
    public event Action? eventOnDisable;

    protected override void OnEnable() => eventOnEnable?.Invoke();
    protected override void OnDisable() => eventOnDisable?.Invoke();
}
