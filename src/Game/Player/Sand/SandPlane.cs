using System.Runtime.InteropServices;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Player.Sand;

/// <summary>A field of sand that the vacuum sucks away. It extends from its object's position towards +x and +z. While
/// it is dug, and for a moment longer, it measures its heights up to twenty times a second. Walls, progress and rewards
/// follow from these measurements.</summary>
public sealed class SandPlane : Component
{
    /// <summary>Difference between two measurements, positive when sand is gone.</summary>
    public readonly record struct RecalculateInfo(float deltaArea, float deltaVolume, bool hasChanges)
    {
        public float deltaAreaObsolete => deltaArea * 4;
    }

    /// <summary>Greatest length of a field, in metres.</summary>
    public const int MaxSize = (int)SandSurface.Side;

    /// <summary>Number of cells along one side of the height map.</summary>
    public const int HeightMapMaxSize = SandSurface.Cells;

    /// <summary>Number of cells per metre.</summary>
    public const int subdividionCount = HeightMapMaxSize / MaxSize;

    /// <summary>Length of a cell, in metres.</summary>
    public const float voxelSize = SandSurface.CellSize;

    /// <summary>Seconds between two measurements.</summary>
    public const float RecalculateCpuInfoOfHeightMap_UpdatePeriod = 0.05f;

    /// <summary>Height above which a cell counts as sand, on a scale from 0 to 255.</summary>
    public const int thresholdPixel = 30;

    const int ReadsAfterAStroke = 15;
    const float CellSquareMetres = voxelSize * voxelSize;
    const float BeyondTheEdgeMetres = 3;

    SandSurface surface = null!;
    ushort[] source = [];
    int measurementsLeft;
    float recalculateTimer;
    int requestedAt;
    int unchangedReads;
    bool waitRequest;
    bool isInit;
    bool isRestless = true;

    /// <summary>Length along x, in metres.</summary>
    public int sizeX = 10;

    /// <summary>Length along z, in metres.</summary>
    public int sizeZ = 10;

    /// <summary>Height of the highest sand, in metres.</summary>
    public float height = 3;

    /// <summary>Heights of the sand in a new game, as a map of 128 × 128 cells of which the field uses the first
    /// corner. Without this map, progress is counted from the sand that lies here when the scene starts.</summary>
    public ushort[]? startHeightMap;

    /// <summary>Heights that are stretched over the field, whatever its size. Used if <see cref="startHeightMap"/> is
    /// null.</summary>
    public ushort[]? constraintHeightMap;

    /// <summary>Heights of the sand as the player left it.</summary>
    public ushort[]? startHeightMapFromSaves;

    /// <summary>Functions that the next measurement calls once. The list is empty afterwards.</summary>
    public readonly List<Action<SandPlane, RecalculateInfo>> onRecalculateCallbacks = [];

    /// <summary>Raised with the measured heights when the volume of the sand has changed.</summary>
    public event Action<ushort[]>? onRecalculate;

    /// <summary>Raised when the sand lies still, the first time included. The brush may still be there if it has taken
    /// everything within its reach.</summary>
    public event Action? onRest;

    public SandBrush brushMaterial { get; } = new();

    /// <summary>The sand's own colour, without the tint of a closed quarter.</summary>
    public Colour sourceMaterial { get; private set; }

    /// <summary>Number of cells with sand at the last measurement.</summary>
    public int redPixelsCount { get; private set; }

    /// <summary>Number of cells with sand in the beginning.</summary>
    public int redPixelsStartCount { get; private set; }

    /// <summary>Sum of the heights of all cells (0 to 255 each) at the last measurement.</summary>
    public int redPixelAmount { get; private set; }

    /// <summary>Sum of the heights of all cells (0 to 255 each) in the beginning.</summary>
    public int redPixelStartAmount { get; private set; }

    /// <summary>True once the field has measured its heights.</summary>
    public bool IsTextureLoaded { get; private set; }

    /// <summary>Heights at the last measurement.</summary>
    public ushort[]? TempTexture { get; private set; }

    public int SizeXTexture => sizeX * subdividionCount;
    public int SizeZTexture => sizeZ * subdividionCount;
    public float startArea => redPixelsStartCount * CellSquareMetres;
    public float currentArea => redPixelsCount * CellSquareMetres;
    public float currentVolume => redPixelAmount * CellSquareMetres;

    /// <summary>Share of the sand that is gone, from 0 to 1. A field that never had any sand counts as clean.</summary>
    public float cleaningProgressNormalized
    {
        get
        {
            if (!IsTextureLoaded)
                return 0;
            if (redPixelsStartCount == 0)
                return redPixelsCount == 0 ? 1 : 0;
            return 1 - MathF.Min((float)redPixelsCount / redPixelsStartCount, 1);
        }
    }

    /// <summary>Returns a cell's height on a scale from 0 to 255.</summary>
    public static byte Red(ushort height) => (byte)(height >> 8);

    protected override void OnEnable() => measurementsLeft = 1;

    protected override void LateUpdate()
    {
        if (!isInit)
            return;
        HeightMapUpdate();
        if (waitRequest && GameTime.frameCount > requestedAt)
            GetRequest();
        if (measurementsLeft <= 0)
        {
            recalculateTimer = 0;
            Rest();
            return;
        }
        recalculateTimer += GameTime.deltaTime;
        if (recalculateTimer <= RecalculateCpuInfoOfHeightMap_UpdatePeriod || waitRequest)
            return;
        measurementsLeft--;
        recalculateTimer = 0;
        CalculateFilled();
    }

    /// <summary>Lays the sand. Called once, by the component that knows the saved heights.</summary>
    public void Init()
    {
        surface = Get<SandSurface>()!;
        (surface.height, surface.columns, surface.rows) = (height, SizeXTexture, SizeZTexture);
        sourceMaterial = surface.tint;
        source = startHeightMap ?? Stretched(constraintHeightMap);
        Lay(startHeightMapFromSaves ?? source);
        redPixelsCount = surface.Heights.Length;
        redPixelAmount = surface.Heights.Length * byte.MaxValue;
        if (Get<MeshCollider>() is { } target)
            target.mesh = GenerateMeshCollider();
        ValidateScale();
        isInit = true;
    }

    /// <summary>Measures the heights now and for a while longer.</summary>
    public void RecalculateCpuInfoOfHeightMap() =>
        measurementsLeft = ReadsAfterAStroke;

    /// <summary>Applies the last stroke of the brush to the sand.</summary>
    public void HeightMapUpdate()
    {
        if (brushMaterial.DrawPosition == SandBrush.Nowhere)
            return;
        brushMaterial.Paint(surface, source, GameTime.deltaTime);
        brushMaterial.DrawPosition = SandBrush.Nowhere;
    }

    /// <summary>Returns a random place where the sand is higher than <paramref name="fillThreshold"/>, on a scale from
    /// 0 to 255. Works only after the first measurement.</summary>
    public Vector3 GetRandomPointOnPlane(float fillThreshold)
    {
        int place = 0;
        int fitting = 0;
        for (int i = 0; i < TempTexture!.Length; i++)
            if (Red(TempTexture[i]) > fillThreshold && GameRandom.Range(0, ++fitting) == 0)
                place = i;
        return transform.Point(new Vector3(place % HeightMapMaxSize, 0, place / HeightMapMaxSize) * voxelSize);
    }

    void Rest()
    {
        if (!isRestless)
            return;
        isRestless = false;
        onRest?.Invoke();
    }

    /// <summary>Copies the current heights. They are evaluated in the next frame.</summary>
    void CalculateFilled()
    {
        TempTexture ??= new ushort[surface.Heights.Length];
        surface.Heights.CopyTo(TempTexture, 0);
        waitRequest = true;
        requestedAt = GameTime.frameCount;
    }

    void GetRequest()
    {
        waitRequest = false;
        var (count, sum) = Measure(TempTexture!);
        int countBefore = redPixelsCount;
        int sumBefore = redPixelAmount;
        if (!IsTextureLoaded)
        {
            (redPixelsStartCount, redPixelStartAmount) = startHeightMap is null
                ? (count, sum)
                : Measure(startHeightMap);
            onRecalculateCallbacks.Clear();
        }
        redPixelsCount = count;
        redPixelAmount = sum;
        IsTextureLoaded = true;
        unchangedReads = sum == sumBefore ? unchangedReads + 1 : 0;
        if (unchangedReads == 0)
        {
            isRestless = true;
            onRecalculate?.Invoke(TempTexture!);
        }
        else if (unchangedReads >= ReadsAfterAStroke)
            Rest();
        if (onRecalculateCallbacks.Count == 0)
            return;
        var info = new RecalculateInfo((countBefore - count) * CellSquareMetres, (sumBefore - sum) * CellSquareMetres,
            sum != sumBefore);
        for (int i = 0; i < onRecalculateCallbacks.Count; i++)
            onRecalculateCallbacks[i](this, info);
        onRecalculateCallbacks.Clear();
    }

    /// <summary>Counts the cells with sand and adds up all heights, many cells at a time.</summary>
    static (int count, int sum) Measure(ushort[] heights)
    {
        int count = 0;
        int sum = 0;
        foreach (var many in MemoryMarshal.Cast<ushort, Vector<ushort>>(heights))
        {
            var red = many >>> 8;
            sum += Vector.Sum(red);
            count += Vector.Sum(Vector.GreaterThan(red, new Vector<ushort>(thresholdPixel)) & Vector<ushort>.One);
        }
        return (count, sum);
    }

    /// <summary>Copies heights to the part of the map that the field uses. The rest stays empty, or the field could
    /// never be clean.</summary>
    void Lay(ushort[] heights)
    {
        Array.Clear(surface.Heights);
        for (int z = 0; z < SizeZTexture; z++)
            heights.AsSpan(z * HeightMapMaxSize, SizeXTexture).CopyTo(surface.Heights.AsSpan(z * HeightMapMaxSize));
        surface.Touch();
    }

    /// <summary>Stretches a picture of heights over the field. Without a picture, the field is full of sand.</summary>
    ushort[] Stretched(ushort[]? picture)
    {
        var heights = new ushort[HeightMapMaxSize * HeightMapMaxSize];
        for (int z = 0; z < SizeZTexture; z++)
            for (int x = 0; x < SizeXTexture; x++)
            {
                int row = z * HeightMapMaxSize / SizeZTexture;
                int column = x * HeightMapMaxSize / SizeXTexture;
                heights[z * HeightMapMaxSize + x] = picture?[row * HeightMapMaxSize + column] ?? ushort.MaxValue;
            }
        return heights;
    }

    /// <summary>Creates the surface that the vacuum's ray hits. Its texture coordinates are positions on the height
    /// map.</summary>
    ColliderMesh GenerateMeshCollider()
    {
        float left = -BeyondTheEdgeMetres;
        float right = sizeX + BeyondTheEdgeMetres;
        float near = -BeyondTheEdgeMetres;
        float far = sizeZ + BeyondTheEdgeMetres;
        Vector3[] corners = [new(left, 0, near), new(left, 0, far), new(right, 0, far), new(right, 0, near)];
        return new ColliderMesh(corners, [0, 1, 2, 0, 2, 3],
            Array.ConvertAll(corners, static c => new Vector2(c.X, c.Z) / MaxSize));
    }

    void ValidateScale()
    {
        const float tolerance = 0.1f;
        if (Vector3.Distance(transform.LocalScale, Vector3.One) > tolerance
            || Vector3.Distance(transform.Scale, Vector3.One) > tolerance)
            Log.Error("A sand field must not be scaled: its sand and its edge would lie apart", sceneObject);
    }
}
