namespace Dunefall.Engine.Drawing;

/// <summary>Heights of a field of sand that the hero can dig. It begins at the object's place
/// and extends towards +x and +z.</summary>
public sealed class SandSurface : Renderer
{
    /// <summary>Number of heights along each side of the field.</summary>
    public const int Cells = 128;
    /// <summary>Metres along each side of the field.</summary>
    public const float Side = 32;
    /// <summary>Metres from one height to the next.</summary>
    public const float CellSize = Side / Cells;

    /// <summary>Number of columns, counted from the object's place, that can hold sand.</summary>
    public int columns = Cells;
    /// <summary>Number of rows, counted from the object's place, that can hold sand.</summary>
    public int rows = Cells;

    /// <summary>Metres of sand for the largest number in <see cref="Heights"/>.</summary>
    public float height = 1.5f;

    /// <summary>Heights row by row, where row 0 lies at the object's z. Call
    /// <see cref="Touch"/> after changing them.</summary>
    public ushort[] Heights { get; } = new ushort[Cells * Cells];

    /// <summary>Grows with every change of the heights.</summary>
    public int Version { get; private set; }

    /// <summary>Range of cells that have changed since the drawing last read them.</summary>
    public (int fromX, int fromZ, int toX, int toZ) Changed { get; private set; }

    public override Bounds Bounds =>
        Bounds.Between(transform.Position,
            transform.Position + new Vector3(columns * CellSize, height, rows * CellSize));

    /// <summary>Returns how many metres high the sand is at a point of the world; 0 outside the field.</summary>
    public float HeightAt(Vector3 world)
    {
        var local = (world - transform.Position) / CellSize;
        int x = (int)local.X;
        int z = (int)local.Z;
        return local.X < 0 || local.Z < 0 || x >= Cells || z >= Cells
            ? 0
            : Heights[z * Cells + x] * height / ushort.MaxValue;
    }

    /// <summary>Tells that heights in this range have changed. Without limits, all of them have.</summary>
    public void Touch(int fromX = 0, int fromZ = 0, int toX = Cells, int toZ = Cells)
    {
        Version++;
        var old = Changed;
        if (old.toX <= old.fromX)
            Changed = (fromX, fromZ, toX, toZ);
        else
            Changed = (Math.Min(old.fromX, fromX), Math.Min(old.fromZ, fromZ),
                Math.Max(old.toX, toX), Math.Max(old.toZ, toZ));
    }

    /// <summary>Called by the drawing when it has read all changes.</summary>
    public void TakeChanges() => Changed = default;
}
