using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Places.Spawns;

/// Where a chest may stand.
public sealed class ChestSpawn : Component
{
    public void Spawn(Template template) => template.Spawn(transform);
}
