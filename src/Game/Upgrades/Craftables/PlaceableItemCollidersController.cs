using Dunefall.Engine.Physics;

namespace Dunefall.Game.Upgrades.Craftables;

/// <summary>Switches all colliders of an object on or off together.</summary>
public sealed class PlaceableItemCollidersController : Component
{
    IReadOnlyList<Collider> colliders = [];

    protected override void OnCreate() => colliders = GetAllInChildren<Collider>();

    public void EnableColliders(bool enabled)
    {
        foreach (var collider in colliders)
            collider.Enabled = enabled;
    }
}
