
namespace Dunefall.Game.Core.Geometry;

/// <summary>A position in a pile, counted from 0, or the size of a pile as the number of cells in each direction. Y
/// points up.</summary>
public record struct Cell
{
    public int x;
    public int y;
    public int z;

    public Cell(int x, int y, int z)
    {
        this.x = x;
        this.y = y;
        this.z = z;
    }

    public readonly int Volume => x * y * z;

    public readonly bool Contains(Cell one) =>
        one.x >= 0 && one.x < x && one.y >= 0 && one.y < y && one.z >= 0 && one.z < z;

    /// <summary>Returns the n-th cell of a pile of this size. With <see cref="Axis.Y"/> the pile grows column by
    /// column, each from the ground up; with X or Z it grows layer by layer, in rows along that axis.</summary>
    public readonly Cell Nth(int n, Axis order) => order switch
    {
        Axis.Y => new(n / (y * z), n % y, n / y % z),
        Axis.X => new(n % x, n / (x * z), n / x % z),
        _ => new(n / z % x, n / (x * z), n % z),
    };
}
