using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Places.Spawns;

/// <summary>Where somebody waits, on some levels.</summary>
public sealed class NPCSpawn : Component
{
    public void DisableNPC() => sceneObject.SetActive(false);
}
