namespace Dunefall.Engine.Navigation;

/// <summary>The surveyed ground, divided into squares. Knows the height and the kind of ground of each square, and
/// between which of them one can walk.</summary>
internal sealed class NavigationGrid
{
    public const float Cell = 0.25f;

    /// <summary>Highest step between two squares that a character can take, in metres.</summary>
    const float Step = 0.35f;

    public static readonly (int x, int z)[] Neighbours =
        [(1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (1, -1), (-1, 1), (-1, -1)];

    /// <summary>Marks squares on which nobody can stand.</summary>
    const sbyte Missing = -1;

    /// <summary>Marks squares that aren't surveyed yet.</summary>
    const sbyte Unknown = -2;

    readonly Bounds box;
    readonly Vector3 corner;
    readonly float[] heights;

    /// <summary>The kind of ground of each square, without obstacles.</summary>
    readonly sbyte[] surveyed;

    /// <summary>The kind of ground of each square, with the current obstacles.</summary>
    readonly sbyte[] kinds;
    readonly List<NavigationRegions> regions = [];

    public int Width { get; }
    public int Depth { get; }
    public int Count => kinds.Length;

    /// <summary>Creates a grid that isn't surveyed yet. Its outermost squares have no ground, so that no step leads out
    /// of the grid.</summary>
    public NavigationGrid(Bounds box)
    {
        this.box = box;
        corner = box.Min - new Vector3(Cell, 0, Cell);
        Width = (int)MathF.Ceiling(box.Size.X / Cell) + 2;
        Depth = (int)MathF.Ceiling(box.Size.Z / Cell) + 2;
        int count = Width * Depth;
        heights = new float[count];
        surveyed = new sbyte[count];
        kinds = new sbyte[count];
        Array.Fill(surveyed, Missing);
        for (int z = 1; z < Depth - 1; z++)
            Array.Fill(surveyed, Unknown, At(1, z), Width - 2);
    }

    /// <summary>Returns a copy in which the squares in and around the given boxes have to be surveyed again.
    /// <paramref name="margin"/> is the width of the surroundings in metres.</summary>
    public NavigationGrid Without(List<Bounds> changes, float margin)
    {
        var copy = new NavigationGrid(box);
        surveyed.CopyTo(copy.surveyed, 0);
        heights.CopyTo(copy.heights, 0);
        foreach (var change in changes)
        {
            var min = change.Expand(margin).Min;
            var max = change.Expand(margin).Max;
            for (int z = Math.Max(1, Row(min.Z)); z <= Math.Min(Depth - 2, Row(max.Z)); z++)
                for (int x = Math.Max(1, Column(min.X)); x <= Math.Min(Width - 2, Column(max.X)); x++)
                    copy.surveyed[At(x, z)] = Unknown;
        }
        return copy;
    }

    public bool IsKnown(int cell) => surveyed[cell] != Unknown;
    public void SetGround(int cell, float height, int kind) => (heights[cell], surveyed[cell]) = (height, (sbyte)kind);
    public void SetMissing(int cell) => (heights[cell], surveyed[cell]) = (0, Missing);

    public int At(int x, int z) => x < 0 || z < 0 || x >= Width || z >= Depth ? -1 : z * Width + x;
    public int At(Vector3 point) => At(Column(point.X), Row(point.Z));
    public Vector3 Middle(int cell) =>
        new(corner.X + (cell % Width + 0.5f) * Cell, heights[cell], corner.Z + (cell / Width + 0.5f) * Cell);

    public bool IsFree(int cell, uint areas) => cell >= 0 && kinds[cell] >= 0 && (areas >> kinds[cell] & 1) != 0;

    /// <summary>Returns true if a character can step from a free square to a neighbouring one. A diagonal step also
    /// needs the two squares beside it.</summary>
    public bool CanStep(int from, int x, int z, uint areas) =>
        IsLevel(from, from + x + z * Width, areas)
        && (x == 0 || z == 0 || IsLevel(from, from + x, areas) && IsLevel(from, from + z * Width, areas));

    public void Obstruct(ReadOnlySpan<NavigationObstacle> obstacles)
    {
        foreach (var one in regions)
            one.IsStale = true;
        surveyed.CopyTo(kinds, 0);
        foreach (var obstacle in obstacles)
        {
            var (min, max) = obstacle.Reach();
            var cover = obstacle.Spread();
            for (int z = Math.Max(0, Row(min.Z)); z <= Math.Min(Depth - 1, Row(max.Z)); z++)
                for (int x = Math.Max(0, Column(min.X)); x <= Math.Min(Width - 1, Column(max.X)); x++)
                {
                    int cell = At(x, z);
                    if (kinds[cell] >= 0 && Middle(cell) is var place && cover.Contains(place))
                        kinds[cell] =
                            (sbyte)(obstacle.KindAt(place) is { } kind ? Math.Max(kind, kinds[cell]) : Missing);
                }
        }
    }

    /// <summary>Returns the connected regions of the ground that characters with these areas can use.</summary>
    public NavigationRegions Regions(uint areas)
    {
        foreach (var one in regions)
            if (one.Areas == areas)
                return one;
        regions.Add(new NavigationRegions(this, areas));
        return regions[^1];
    }

    /// <summary>Returns the free square nearest to the point, or −1 if there is none within the distance. Region 0
    /// means any region.</summary>
    public int FindNearest(Vector3 point, float distance, uint areas, int region = 0)
    {
        int column = Math.Clamp(Column(point.X), 0, Width - 1);
        int row = Math.Clamp(Row(point.Z), 0, Depth - 1);
        int nearest = -1;
        float edge = EdgeMetres(column, row, point);
        var known = region == 0 ? null : Regions(areas);
        float least = distance == float.PositiveInfinity ? distance : distance * distance;
        for (int ring = 0; ring < Math.Max(Width, Depth); ring++)
        {
            float inner = ring == 0 ? 0 : edge + (ring - 1) * Cell;
            if (inner * inner > least)
                break;
            for (int z = -ring; z <= ring; z++)
                for (int x = -ring; x <= ring; x += Math.Abs(z) == ring || ring == 0 ? 1 : 2 * ring)
                {
                    int cell = At(column + x, row + z);
                    if (!IsFree(cell, areas) || known is not null && known.Of(cell) != region)
                        continue;
                    // The height is worked out only for a square that isn't too far away already without it.
                    var inside = Inside(cell, point);
                    if (Vector2.DistanceSquared(new(inside.X, inside.Z), new(point.X, point.Z)) > least)
                        continue;
                    float away = Vector3.DistanceSquared(inside with { Y = HeightAt(cell, inside) }, point);
                    if (away <= least && (away < least || nearest < 0))
                    {
                        nearest = cell;
                        least = away;
                    }
                }
        }
        return nearest;
    }

    /// <summary>Returns the metres from a point to the nearest edge of its square, or 0 if it lies beside the
    /// square.</summary>
    float EdgeMetres(int column, int row, Vector3 point)
    {
        float x = point.X - corner.X - column * Cell;
        float z = point.Z - corner.Z - row * Cell;
        return MathF.Max(0, MathF.Min(MathF.Min(x, Cell - x), MathF.Min(z, Cell - z)));
    }

    /// <summary>Returns the point on the square's ground that is nearest to the given one.</summary>
    public Vector3 Within(int cell, Vector3 point)
    {
        var inside = Inside(cell, point);
        return inside with { Y = HeightAt(cell, inside) };
    }

    /// <summary>Returns true if the straight line between the points is clear. Otherwise <paramref name="end"/> is the
    /// point where it is blocked.</summary>
    public bool IsClear(Vector3 from, Vector3 to, uint areas, out Vector3 end)
    {
        end = from;
        int cell = At(from);
        if (!IsFree(cell, areas))
            return false;
        float offsetX = (to.X - from.X) / Cell;
        float offsetZ = (to.Z - from.Z) / Cell;
        int stepX = Math.Sign(offsetX);
        int stepZ = Math.Sign(offsetZ);
        float atX = (from.X - corner.X) / Cell - cell % Width;
        float atZ = (from.Z - corner.Z) / Cell - cell / Width;
        float perX = stepX == 0 ? float.PositiveInfinity : 1 / MathF.Abs(offsetX);
        float perZ = stepZ == 0 ? float.PositiveInfinity : 1 / MathF.Abs(offsetZ);
        // The shares of the way at which the line crosses into the next column and into the next row.
        float nextX = stepX == 0 ? perX : (stepX > 0 ? 1 - atX : atX) * perX;
        float nextZ = stepZ == 0 ? perZ : (stepZ > 0 ? 1 - atZ : atZ) * perZ;
        while (MathF.Min(nextX, nextZ) < 1)
        {
            bool isAcross = nextX < nextZ;
            if (!CanStep(cell, isAcross ? stepX : 0, isAcross ? 0 : stepZ, areas))
            {
                end = Within(cell, Vector3.Lerp(from, to, MathF.Min(nextX, nextZ)));
                return false;
            }
            cell += isAcross ? stepX : stepZ * Width;
            if (isAcross)
                nextX += perX;
            else
                nextZ += perZ;
        }
        end = Within(cell, to);
        return true;
    }

    /// <summary>Returns the point of the square that is nearest to the given one, at height 0.</summary>
    Vector3 Inside(int cell, Vector3 point)
    {
        const float half = Cell / 2 - 0.001f;
        var middle = Middle(cell);
        return new Vector3(
            Math.Clamp(point.X, middle.X - half, middle.X + half), 0,
            Math.Clamp(point.Z, middle.Z - half, middle.Z + half));
    }

    int Column(float x) => (int)MathF.Floor((x - corner.X) / Cell);
    int Row(float z) => (int)MathF.Floor((z - corner.Z) / Cell);

    bool IsLevel(int from, int to, uint areas) => IsFree(to, areas) && MathF.Abs(heights[from] - heights[to]) <= Step;

    /// <summary>Returns the height of the ground at a point. It is interpolated between the middles of the surrounding
    /// squares, so that slopes are smooth.</summary>
    float HeightAt(int cell, Vector3 point)
    {
        float x = (point.X - corner.X) / Cell - 0.5f;
        float z = (point.Z - corner.Z) / Cell - 0.5f;
        int column = (int)MathF.Floor(x);
        int row = (int)MathF.Floor(z);
        float sum = 0;
        float weights = 0;
        for (int i = 0; i < 4; i++)
        {
            int other = At(column + i % 2, row + i / 2);
            if (other < 0 || kinds[other] < 0 || MathF.Abs(heights[other] - heights[cell]) > Step)
                continue;
            float weight = (1 - MathF.Abs(x - column - i % 2)) * (1 - MathF.Abs(z - row - i / 2));
            sum += weight * heights[other];
            weights += weight;
        }
        return weights > 0 ? sum / weights : heights[cell];
    }
}
