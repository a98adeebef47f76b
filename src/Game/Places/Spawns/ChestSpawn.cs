using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Places.Spawns;

/// <summary>Where a chest may stand.</summary>
public sealed class ChestSpawn : Component
{
    public void Spawn(Template template) => template.Spawn(transform);
}
