using Dunefall.Engine.Drawing;
using Dunefall.Game.Places.Spawns;
using Dunefall.Game.Player.Sand;

namespace Dunefall.Game.Expeditions.Levels;

/// <summary>A cell of a journey's place. Its content differs from level to level and may be empty.</summary>
public sealed class LocationChunk : Component
{
    public Vector3 size = new(20, 10, 20);

    /// <summary>The content of the cell on each level.</summary>
    public required LevelChunkInfo[] levelChunks;

    public SceneObject? ChunkRuntimeInstance { get; private set; }

    public bool HasSavedChunk(int level) =>
        level >= 0 && level < levelChunks.Length && levelChunks[level].SavedTemplate is not null;

    /// <summary>Creates the cell's content. All of it is configured before any component starts.</summary>
    public void Generate(int level)
    {
        if (!HasSavedChunk(level))
            return;
        var layout = levelChunks[level].SavedTemplate!.Compose();
        ApplyParams(levelChunks[level], layout);
        ChunkRuntimeInstance = layout;
        sceneObject.Add(layout);
    }

    public static void ApplyParams(LevelChunkInfo entry, SceneObject layout)
    {
        var chests = All<ChestSpawn>(layout);
        foreach (var (place, chest) in entry.ChestsSpawnInfo)
            if (place < chests.Count)
                chests[place].Spawn(chest);
        if (!entry.spawnPickaxeReward)
            foreach (var reward in layout.GetAllInChildren<IPickaxeReward>(includeInactive: true))
                reward.SwitchOff();
        if (entry.KeyType != KeySpawn.KeyType.None && All<KeySpawn>(layout) is [var key, ..])
            key.Spawn(entry.KeyType);
        layout.GetInChildren<DoorSpawn>(includeInactive: true)?.SetType(entry.DoorType);
        if (entry.DisableNPC)
            foreach (var place in All<NPCSpawn>(layout))
                place.DisableNPC();
        if (!entry.MainGoalChunk)
            foreach (var place in All<MainGoalSpawn>(layout))
                place.sceneObject.SetActive(false);
        if (entry.SandPresetsConfig?.presets[entry.SandLayer] is { } preset)
            foreach (var sand in All<SandPlaneGameplay>(layout))
            {
                sand.Weight = preset.SandWeight;
                sand.ResourceCount = (int)MathF.Round(preset.SanResModifier * sand.ResourceCount);
                sand.Get<SandSurface>()?.tint = preset.SandMaterial;
            }
    }

    /// <summary>Returns the components that will be active. The layout isn't part of the scene yet, so only each
    /// object's own switch counts.</summary>
    static List<T> All<T>(SceneObject layout) where T : Component =>
        layout.GetAllInChildren<T>(includeInactive: true).FindAll(one => IsOn(one.sceneObject, layout));

    static bool IsOn(SceneObject one, SceneObject layout)
    {
        for (var at = one; at is not null && at != layout; at = at.Parent)
            if (!at.ActiveSelf)
                return false;
        return true;
    }
}
