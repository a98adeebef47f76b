using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Player.Spawning;

/// <summary>Adds entrances to the scene's <see cref="Player_SpawnManager"/>, for parts of a place that are composed
/// separately from it.</summary>
public sealed class PlayerSpawnPoint : Component
{
    public required Player_SpawnManager.ZonePoint zonePoint;

    protected override void OnCreate() => Add();

    public void Add() => DiNodeExternal.Get<Player_SpawnManager>()?.AddPoint(zonePoint);
}
