using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Places.Spawns;

/// Where somebody waits, on some levels.
public sealed class NPCSpawn : Component
{
    public void DisableNPC() => sceneObject.SetActive(false);
}
