using System;
using Dunefall.Engine.Assets;

namespace Dunefall.Game.Core.Registry;

/// <summary>A signal that objects of different scenes share by its asset.</summary>
public sealed class RuntimeEvent : ConfigurationAsset
{
    public event Action? OnEventRaised;

    public void RaiseEvent() => OnEventRaised?.Invoke();
}
