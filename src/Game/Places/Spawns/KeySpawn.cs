using Dunefall.Game.Player.Mining;

namespace Dunefall.Game.Places.Spawns;

/// <summary>A place on a journey where the hero can find a key or an extinguisher.</summary>
public sealed class KeySpawn : Component
{
    public enum KeyType
    {
        None = 0,
        Key = 1,
        Extinguisher = 2,
    }

    public required Template KeyTemplate;
    public required Template ExtinguisherTemplate;

    /// <summary>The thing that the hero has to break to get what lies here. Null if that lies on the ground.</summary>
    public ExtractableResource? holder;

    public void Spawn(KeyType type) =>
        (type == KeyType.Extinguisher ? ExtinguisherTemplate : KeyTemplate).Spawn(transform);
}
