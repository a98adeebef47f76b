using System.Threading.Tasks;
using Dunefall.Drawing.Gpu;
using Dunefall.Engine.Drawing;
using Raylib_cs;

namespace Dunefall.Drawing.Landscape;

/// <summary>The height of all sand in the scene, both in the scenery and where it can be dug. For each quarter of a
/// metre it also stores the slope, and how much the sand around darkens the place.</summary>
sealed unsafe class SandMap : IDisposable
{
    const int Cells = (int)(Ground.Side / SandSurface.CellSize);

    /// <summary>Distance up to which sand darkens its surroundings.</summary>
    const int ReachCells = 3;

    /// <summary>A step in the sand becomes a slope over this many cells on each side. With fewer, a bank that was dug
    /// diagonally would look like the teeth of a saw.</summary>
    const int SlopeCells = 2;

    /// <summary>Metres by which sand slides beyond the edge of its field.</summary>
    public const float SlopeMetres = SlopeCells * SandSurface.CellSize;

    /// <summary>A field is painted again each time it has sunk by this much.</summary>
    const float SinkMetres = 0.1f;

    /// <summary>Cells around a place whose sand darkens it, counted from the place itself.</summary>
    static readonly (int x, int z)[] around = [(2, 0), (1, 1), (0, 2), (-1, 1), (-2, 0), (-1, -1), (0, -2), (1, -1)];
    /// <summary>Cells between a place and the sun, and the metres of sand there that begin to shade the
    /// place.</summary>
    static readonly (int x, int z, float height)[] towardsSun =
        [(-1, 0, 0.3f), (-1, -1, 0.4f), (-2, -1, 0.7f), (-2, -2, 0.9f), (-3, -2, 1.15f)];

    readonly float[] dunes = new float[Cells * Cells];
    readonly float[] rough = new float[Cells * Cells];
    readonly float[] softRows = new float[Cells * Cells];
    readonly float[] heights = new float[Cells * Cells];
    readonly List<(SandSurface surface, Vector3 place, int version)> known = [];
    readonly Vector4[] upload = new Vector4[Cells * Cells];
    Grid grid;

    readonly PaintTexture map = new(Cells, PixelFormat.UncompressedR32G32B32A32);

    public uint Texture => map.Texture;

    /// <summary>The area in which the sand has changed since the last frame.</summary>
    public Area Changed { get; private set; }

    public bool PrepareNext() => map.Prepare();

    public void Begin(Ground? ground, Grid place)
    {
        grid = place;
        known.Clear();
        if (ground?.dunes is { } scenery)
            Parallel.For(0, Cells, z =>
            {
                for (int x = 0; x < Cells; x++)
                    dunes[z * Cells + x] = scenery.HeightAt(
                        grid.Corner.X + (x + 0.5f) * SandSurface.CellSize,
                        grid.Corner.Y + (z + 0.5f) * SandSurface.CellSize);
            });
        else
            Array.Clear(dunes);
        Refresh(0, 0, Cells, Cells);
    }

    public void Follow(List<SandSurface> surfaces)
    {
        Changed = Area.None;
        for (int i = known.Count - 1; i >= 0; i--)
            if (!surfaces.Contains(known[i].surface))
            {
                var (gone, place, _) = known[i];
                known.RemoveAt(i);
                Refresh(place, 0, 0, gone.columns, gone.rows);
            }
        foreach (var surface in surfaces)
        {
            int i = IndexOf(surface);
            var place = surface.transform.Position;
            bool isMoved = i < 0 || MathF.Abs(known[i].place.Y - place.Y) > SinkMetres;
            if (!isMoved && known[i].version == surface.Version)
                continue;
            var (fromX, fromZ, toX, toZ) = isMoved ? (0, 0, surface.columns, surface.rows) : surface.Changed;
            surface.TakeChanges();
            if (i < 0)
                known.Add((surface, place, surface.Version));
            else
                known[i] = (surface, place, surface.Version);
            Refresh(place, fromX, fromZ, toX, toZ);
        }
    }

    /// <summary>Returns the height of the sand at the corner between four cells, in metres.</summary>
    public float HeightAtCorner(int x, int z)
    {
        int left = Math.Clamp(x - 1, 0, Cells - 1);
        int right = Math.Clamp(x, 0, Cells - 1);
        int near = Math.Clamp(z - 1, 0, Cells - 1) * Cells;
        int far = Math.Clamp(z, 0, Cells - 1) * Cells;
        return (heights[near + left] + heights[near + right] + heights[far + left] + heights[far + right]) / 4;
    }

    public float HeightAt(Vector3 point)
    {
        int x = (int)((point.X - grid.Corner.X) / SandSurface.CellSize);
        int z = (int)((point.Z - grid.Corner.Y) / SandSurface.CellSize);
        return x < 0 || z < 0 || x >= Cells || z >= Cells ? 0 : heights[z * Cells + x];
    }

    /// <summary>Returns the height of the highest sand in a square around a point, in metres. The square extends
    /// <paramref name="reach"/> metres to each side.</summary>
    public float HighestAround(Vector3 point, float reach)
    {
        var (fromX, fromZ) = CellOf(point - new Vector3(reach));
        var (toX, toZ) = CellOf(point + new Vector3(reach));
        float highest = 0;
        for (int z = Math.Max(fromZ, 0); z < Math.Min(toZ, Cells); z++)
            for (int x = Math.Max(fromX, 0); x < Math.Min(toX, Cells); x++)
                highest = MathF.Max(highest, heights[z * Cells + x]);
        return highest;
    }

    public void Dispose() => map.Dispose();

    int IndexOf(SandSurface surface)
    {
        for (int i = 0; i < known.Count; i++)
            if (ReferenceEquals(known[i].surface, surface))
                return i;
        return -1;
    }

    void Refresh(Vector3 place, int fromX, int fromZ, int toX, int toZ)
    {
        var (x, z) = CellOf(place);
        Refresh(Math.Clamp(x + fromX, 0, Cells), Math.Clamp(z + fromZ, 0, Cells), Math.Clamp(x + toX, 0, Cells),
            Math.Clamp(z + toZ, 0, Cells));
    }

    void Refresh(int fromX, int fromZ, int toX, int toZ)
    {
        if (toX <= fromX || toZ <= fromZ)
            return;
        for (int z = fromZ; z < toZ; z++)
            dunes.AsSpan(z * Cells + fromX, toX - fromX).CopyTo(rough.AsSpan(z * Cells + fromX));
        foreach (var (surface, place, _) in known)
            Lay(surface, place, fromX, fromZ, toX, toZ);
        Soften(
            Math.Max(fromX - SlopeCells, 0),
            Math.Max(fromZ - SlopeCells, 0),
            Math.Min(toX + SlopeCells, Cells),
            Math.Min(toZ + SlopeCells, Cells));
        fromX = Math.Max(fromX - ReachCells, 0);
        fromZ = Math.Max(fromZ - ReachCells, 0);
        toX = Math.Min(toX + ReachCells, Cells);
        toZ = Math.Min(toZ + ReachCells, Cells);
        Upload(fromX, fromZ, toX, toZ);
        Changed = Changed.And(new Area(
            grid.Corner + new Vector2(fromX, fromZ) * SandSurface.CellSize,
            grid.Corner + new Vector2(toX, toZ) * SandSurface.CellSize));
    }

    void Lay(SandSurface surface, Vector3 place, int fromX, int fromZ, int toX, int toZ)
    {
        var at = CellOf(place);
        float metres = surface.height / ushort.MaxValue;
        for (int z = Math.Max(fromZ, at.z); z < Math.Min(toZ, at.z + SandSurface.Cells); z++)
            for (int x = Math.Max(fromX, at.x); x < Math.Min(toX, at.x + SandSurface.Cells); x++)
            {
                float height = surface.Heights[(z - at.z) * SandSurface.Cells + x - at.x] * metres + place.Y;
                if (height > rough[z * Cells + x])
                    rough[z * Cells + x] = height;
            }
    }

    void Upload(int fromX, int fromZ, int toX, int toZ)
    {
        int width = toX - fromX;
        if (width * (toZ - fromZ) > 64 * 64)
            DescribeSideBySide(fromX, fromZ, toX, toZ);
        else
            for (int z = fromZ; z < toZ; z++)
                Describe(z, fromX, toX, (z - fromZ) * width);
        fixed (Vector4* data = upload)
            Rlgl.UpdateTexture(Texture, fromX, fromZ, width, toZ - fromZ, PixelFormat.UncompressedR32G32B32A32, data);
    }

    void DescribeSideBySide(int fromX, int fromZ, int toX, int toZ) =>
        Parallel.For(fromZ, toZ, z => Describe(z, fromX, toX, (z - fromZ) * (toX - fromX)));

    /// <summary>Writes a part of a row into the upload, beginning at the index <paramref name="into"/>.</summary>
    void Describe(int z, int fromX, int toX, int into)
    {
        int near = Math.Max(z - 1, 0) * Cells;
        int row = z * Cells;
        int far = Math.Min(z + 1, Cells - 1) * Cells;
        for (int x = fromX; x < toX; x++)
        {
            float slopeX = heights[row + Math.Max(x - 1, 0)] - heights[row + Math.Min(x + 1, Cells - 1)];
            float slopeZ = heights[near + x] - heights[far + x];
            var normal = Vector3.Normalize(new Vector3(slopeX, 2 * SandSurface.CellSize, slopeZ));
            upload[into++] =
                new Vector4(normal.X, normal.Z, heights[row + x] < 0.5f ? DarknessAt(x, z) : 0, heights[row + x]);
        }
    }

    /// <summary>Rounds the edges of the sand, first along the rows and then across them.</summary>
    void Soften(int fromX, int fromZ, int toX, int toZ)
    {
        for (int z = Math.Max(fromZ - SlopeCells, 0); z < Math.Min(toZ + SlopeCells, Cells); z++)
            for (int x = fromX; x < toX; x++)
                softRows[z * Cells + x] = Mean(rough, z * Cells, 1, x);
        for (int z = fromZ; z < toZ; z++)
            for (int x = fromX; x < toX; x++)
                heights[z * Cells + x] = Mean(softRows, x, Cells, z);
    }

    /// <summary>Returns the mean of a value and its neighbours in a line of cells. Closer neighbours count
    /// more.</summary>
    static float Mean(float[] values, int start, int step, int at)
    {
        return (6 * values[start + at * step] + 4 * Around(1) + Around(SlopeCells)) / 16;

        float Around(int away) =>
            values[start + Math.Max(at - away, 0) * step] + values[start + Math.Min(at + away, Cells - 1) * step];
    }

    /// <summary>Returns how much the sand around darkens a place, from 0 on open ground to 1 right behind a wall of
    /// sand.</summary>
    float DarknessAt(int x, int z)
    {
        float crowd = 0;
        float shadow = 0;
        foreach (var (aside, ahead) in around)
            crowd += MathF.Min(Near(x + aside, z + ahead), 0.5f);
        foreach (var (aside, ahead, height) in towardsSun)
            shadow = MathF.Max(shadow, Near(x + aside, z + ahead) - height);
        return MathF.Min(crowd / 4 * 0.5f + shadow * 3, 1);
    }

    float Near(int x, int z) => heights[Math.Clamp(z, 0, Cells - 1) * Cells + Math.Clamp(x, 0, Cells - 1)];

    (int x, int z) CellOf(Vector3 place) => (
        (int)MathF.Round((place.X - grid.Corner.X) / SandSurface.CellSize),
        (int)MathF.Round((place.Z - grid.Corner.Y) / SandSurface.CellSize));
}
