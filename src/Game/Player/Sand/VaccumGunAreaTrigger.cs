using System;
using System.Collections.Generic;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Player.Zones;

namespace Dunefall.Game.Player.Sand;

/// <summary>Notices on the hero when he comes to a place made for the vacuum gun, and when he leaves.</summary>
public sealed class VaccumGunAreaTrigger : Component
{
    /// <summary>Once for each collider of an area that he is in.</summary>
    readonly List<VaccumGunArea> areas = [];

    /// <summary>Into the first, and out of the last.</summary>
    public event Action? onAreaEntered;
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
