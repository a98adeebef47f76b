using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Player.Spawning;

/// <summary>A spot that brings itself to the spawn manager's notice, for places that are composed apart from
/// it.</summary>
public sealed class PlayerSpawnPoint : Component
{
    public required Player_SpawnManager.ZonePoint zonePoint;

    protected override void OnCreate() => Add();

    public void Add() => DiNodeExternal.Get<Player_SpawnManager>()?.AddPoint(zonePoint);
}
