namespace Dunefall.Game.Places.Spawns;

/// <summary>A person who waits for the hero on some levels of a journey, and is switched off on the others.</summary>
public sealed class NPCSpawn : Component
{
    public void DisableNPC() => sceneObject.SetActive(false);
}
