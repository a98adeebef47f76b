using Dunefall.Game.Places.Spawns;

namespace Dunefall.Game.Expeditions.Levels;

/// <summary>The content of a cell on one level.</summary>
public sealed class LevelChunkInfo
{
    /// <summary>A chest and the index of the place in the cell where it stands.</summary>
    public readonly record struct SpawnChestInfo(int SpawnID, Template Template);

    /// <summary>The objects of the cell. When null, the cell is empty.</summary>
    public Template? SavedTemplate;
    public List<SpawnChestInfo> ChestsSpawnInfo = [];

    /// <summary>The sand presets from which <see cref="SandLayer"/> chooses one.</summary>
    public SandPresetsConfig? SandPresetsConfig;

    /// <summary>Index of the preset for the cell's sand.</summary>
    public int SandLayer;

    /// <summary>Allows the journey's main goal to stand here.</summary>
    public bool MainGoalChunk;

    /// <summary>Keeps the offer of a better pickaxe.</summary>
    public bool spawnPickaxeReward;
    public KeySpawn.KeyType KeyType;
    public DoorType DoorType;
    public bool DisableNPC;
}
