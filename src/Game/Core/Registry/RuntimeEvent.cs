using Dunefall.Engine.Assets;

namespace Dunefall.Game.Core.Registry;

/// <summary>An event that objects of different scenes can raise and listen to, because they all refer to this
/// asset.</summary>
public sealed class RuntimeEvent : ConfigurationAsset
{
    public event Action? OnEventRaised;

    public void RaiseEvent() => OnEventRaised?.Invoke();
}
