using System.Numerics;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Engine.Drawing;

/// A field of sand as the rules know it: 128 × 128 heights over 32 × 32 m, from the object's place towards +x and +z.
public sealed class SandSurface : Renderer
{
    public const int Cells = 128;
    public const float Side = 32;
    public const float CellSize = Side / Cells;

    /// The cells that may hold sand, from the object's place on.
    public int columns = Cells, rows = Cells;

    /// Metres that the greatest height stands for.
    public float height = 1.5f;

    /// Row by row; row 0 lies at z = 0. Call <see cref="Touch"/> after writing.
    public ushort[] Heights { get; } = new ushort[Cells * Cells];

    /// Grows with every change of the heights.
    public int Version { get; private set; }

    /// The box of cells that changed since the drawing side last looked.
    public (int fromX, int fromZ, int toX, int toZ) Changed { get; private set; }

    public override Bounds Bounds =>
        Bounds.Between(transform.Position, transform.Position + new Vector3(columns * CellSize, height, rows * CellSize));

    /// Metres of sand at a point of the world; 0 outside.
    public float HeightAt(Vector3 world)
    {
        var local = (world - transform.Position) / CellSize;
        int x = (int)local.X, z = (int)local.Z;
        return local.X < 0 || local.Z < 0 || x >= Cells || z >= Cells ? 0 : Heights[z * Cells + x] * height / ushort.MaxValue;
    }

    /// Some heights have been written; without limits, all of them.
    public void Touch(int fromX = 0, int fromZ = 0, int toX = Cells, int toZ = Cells)
    {
        Version++;
        var old = Changed;
        Changed = old.toX <= old.fromX ? (fromX, fromZ, toX, toZ)
            : (System.Math.Min(old.fromX, fromX), System.Math.Min(old.fromZ, fromZ), System.Math.Max(old.toX, toX), System.Math.Max(old.toZ, toZ));
    }

    /// For whoever draws: the changes so far have been taken over.
    public void TakeChanges() => Changed = default;
}
