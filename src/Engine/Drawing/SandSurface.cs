using System.Numerics;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Engine.Drawing;

/// <summary>A field of sand as the rules know it: 128 × 128 heights over 32 × 32 m, from the object's place towards +x
/// and +z.</summary>
public sealed class SandSurface : Renderer
{
    public const int Cells = 128;
    public const float Side = 32;
    public const float CellSize = Side / Cells;

    /// <summary>The cells that may hold sand, from the object's place on.</summary>
    public int columns = Cells;
    public int rows = Cells;

    /// <summary>Metres that the greatest height stands for.</summary>
    public float height = 1.5f;

    /// <summary>Row by row; row 0 lies at z = 0. Call <see cref="Touch"/> after writing.</summary>
    public ushort[] Heights { get; } = new ushort[Cells * Cells];

    /// <summary>Grows with every change of the heights.</summary>
    public int Version { get; private set; }

    /// <summary>The box of cells that changed since the drawing side last looked.</summary>
    public (int fromX, int fromZ, int toX, int toZ) Changed { get; private set; }

    public override Bounds Bounds =>
        Bounds.Between(transform.Position,
            transform.Position + new Vector3(columns * CellSize, height, rows * CellSize));

    /// <summary>Metres of sand at a point of the world; 0 outside.</summary>
    public float HeightAt(Vector3 world)
    {
        var local = (world - transform.Position) / CellSize;
        int x = (int)local.X;
        int z = (int)local.Z;
        return local.X < 0 || local.Z < 0 || x >= Cells || z >= Cells
            ? 0
            : Heights[z * Cells + x] * height / ushort.MaxValue;
    }

    /// <summary>Some heights have been written; without limits, all of them.</summary>
    public void Touch(int fromX = 0, int fromZ = 0, int toX = Cells, int toZ = Cells)
    {
        Version++;
        var old = Changed;
        Changed = old.toX <= old.fromX ? (fromX, fromZ, toX, toZ)
            : (System.Math.Min(old.fromX, fromX), System.Math.Min(old.fromZ, fromZ), System.Math.Max(old.toX, toX),
                System.Math.Max(old.toZ, toZ));
    }

    /// <summary>For whoever draws: the changes so far have been taken over.</summary>
    public void TakeChanges() => Changed = default;
}
