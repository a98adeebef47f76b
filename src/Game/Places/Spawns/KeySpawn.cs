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

    public void Spawn(KeyType type) =>
        (type == KeyType.Extinguisher ? ExtinguisherTemplate : KeyTemplate).Spawn(transform);
}
