namespace Dunefall.Game.Places.Spawns;

/// <summary>A place on a journey where a chest can be put.</summary>
public sealed class ChestSpawn : Component
{
    public void Spawn(Template template) => template.Spawn(transform);
}
