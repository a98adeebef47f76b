using Dunefall.Engine.Physics;
using Dunefall.Game.Player.Zones;

namespace Dunefall.Game.Player.Sand;

/// <summary>Notices when the hero enters or leaves a place that is made for the vacuum.</summary>
public sealed class VaccumGunAreaTrigger : Component
{
    /// <summary>Places made for the vacuum that the hero is in, with one entry for each collider that he
    /// touches.</summary>
    readonly List<VaccumGunArea> areas = [];

    /// <summary>Raised when the hero enters a place made for the vacuum.</summary>
    public event Action? onAreaEntered;

    /// <summary>Raised when the hero has left all places made for the vacuum.</summary>
    public event Action? onAreaExited;

    public bool HasAreas => areas.Count > 0;

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.GetInParents<VaccumGunArea>(includeInactive: true) is not { } area)
            return;
        areas.Add(area);
        if (areas.Count == 1)
            onAreaEntered?.Invoke();
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.GetInParents<VaccumGunArea>(includeInactive: true) is { } area && areas.Remove(area) && !HasAreas)
            onAreaExited?.Invoke();
    }
}
