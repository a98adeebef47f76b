using System;
using Dunefall.Engine.Assets;

namespace Dunefall.Game.Core.Registry;

/// A signal that objects of different scenes share by its asset.
public sealed class RuntimeEvent : ConfigurationAsset
{
    public event Action? OnEventRaised;

    public void RaiseEvent() => OnEventRaised?.Invoke();
}
