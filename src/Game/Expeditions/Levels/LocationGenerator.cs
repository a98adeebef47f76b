using Dunefall.Engine.Running;
using Dunefall.Game.Core;
using Dunefall.Game.Expeditions.Goals;

namespace Dunefall.Game.Expeditions.Levels;

/// <summary>Creates a level from the cells below its object. They lie in rows from south to north. Where a cell has no
/// neighbour, a border closes the level.</summary>
[ExecutionOrder(Turn.Ground)]
public sealed class LocationGenerator : Component
{
    readonly HashSet<Vector3> borderCellPositions = [];

    LocationChunk[] chunks = [];

    public int gridWidth = 3;

    /// <summary>Names of the levels, if they are chosen by name instead of number.</summary>
    public List<string> levelsKeys = [];

    /// <summary>The border itself, placed at the middle of the missing neighbour.</summary>
    public required Template borderTemplate;

    /// <summary>The scenery behind the border, placed at the same point.</summary>
    public required Template borderCellTemplate;

    /// <summary>Columns and rows of cells that get no border.</summary>
    public List<(int x, int y)> ignoreBordersCoords = [];
    public ExpeditionGoal? goalGenerator;
    public ExpeditionGenerateLayer? layerGenerator;

    protected override void OnCreate() => chunks = [.. GetAllInChildren<LocationChunk>(includeInactive: true)];

    public void Generate(string key)
    {
        int level = levelsKeys.IndexOf(key);
        if (level < 0)
            Log.Error($"There is no location with the key {key}, so none is built", this);
        else
            Generate(level);
    }

    public void Generate(int level)
    {
        SetChunksActive(true);
        foreach (var chunk in chunks)
            chunk.Generate(level);
        foreach (var gate in GetAllInChildren<LocationGate>())
            gate.Generate(level);
        GenerateBorders(level);
        goalGenerator?.GenerateGoal(level);
        layerGenerator?.GenerateLayer(level);
    }

    public void SetChunksActive(bool state)
    {
        foreach (var chunk in chunks)
            chunk.sceneObject.SetActive(state);
    }

    public (int x, int y) GetCoord(int index) => (index % gridWidth, index / gridWidth);

    public LocationChunk? GetAtCoord((int x, int y) coord)
    {
        int index = gridWidth * coord.y + coord.x;
        return coord.x >= 0 && coord.x < gridWidth && index >= 0 && index < chunks.Length ? chunks[index] : null;
    }

    public bool HasNeighbor(int index, Side side, int level)
    {
        var (x, y) = GetCoord(index);
        return GetAtCoord(side switch
        {
            Side.Up => (x, y + 1),
            Side.Down => (x, y - 1),
            Side.Left => (x - 1, y),
            _ => (x + 1, y),
        })?.HasSavedChunk(level) == true;
    }

    /// <summary>Closes the level where cells have no neighbour. The first row stays open to the south, where the hero
    /// arrives.</summary>
    void GenerateBorders(int level)
    {
        borderCellPositions.Clear();
        for (int i = 0; i < chunks.Length; i++)
        {
            var coord = GetCoord(i);
            if (!chunks[i].HasSavedChunk(level) || ignoreBordersCoords.Contains(coord))
                continue;
            Vector3 at = chunks[i].transform.Position;
            Vector3 east = new(chunks[i].size.X, 0, 0);
            Vector3 north = new(0, 0, chunks[i].size.Z);
            if (!HasNeighbor(i, Side.Up, level))
                CreateBorder(at + north, 0, hasCell: true);
            if (coord.y > 0 && !HasNeighbor(i, Side.Down, level))
                CreateBorder(at - north, 180, hasCell: coord.y > 1);
            if (!HasNeighbor(i, Side.Left, level))
                CreateBorder(at - east, -90, hasCell: coord.y > 0);
            if (!HasNeighbor(i, Side.Right, level))
                CreateBorder(at + east, 90, hasCell: coord.y > 0);
        }
    }

    void CreateBorder(Vector3 at, float yaw, bool hasCell)
    {
        borderTemplate.Spawn(at, Angles.FromEuler(0, yaw, 0));
        if (hasCell && borderCellPositions.Add(at))
            borderCellTemplate.Spawn(at);
    }
}
