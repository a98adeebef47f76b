using System;
using System.Numerics;
using Dunefall.Engine.Drawing;

namespace Dunefall.Drawing;

/// One tile of ground with the sand on it: a surface, and the picture painted for it.
sealed class LandTile : IDisposable
{
    const int Cells = (int)(Grid.TileSide / SandSurface.CellSize);

    static readonly MeshBuilder builder = new();
    static readonly bool[] done = new bool[Cells * Cells];

    readonly GpuMesh surface = new();
    int indices;

    /// 0 while it has none.
    public uint Picture;
    public int LastSeen;

    /// What the picture doesn't show yet.
    public Area Unpainted;
    public bool IsBumpy = true;

    public void Build(int column, int row, Grid grid, SandMap sand)
    {
        IsBumpy = false;
        builder.Clear();
        var vertices = builder.AddVertices((Cells + 1) * (Cells + 1));
        var corner = grid.Corner + new Vector2(column, row) * Grid.TileSide;
        for (int z = 0; z <= Cells; z++)
            for (int x = 0; x <= Cells; x++)
            {
                float height = MathF.Max(sand.HeightAtCorner(column * Cells + x, row * Cells + z) - 0.045f, 0);
                vertices[z * (Cells + 1) + x] = new Vertex(new Vector3(corner.X + x * SandSurface.CellSize, height, corner.Y + z * SandSurface.CellSize), 0, 0);
            }
        Array.Clear(done);
        for (int z = 0; z < Cells; z++)
            for (int x = 0; x < Cells; x++)
                if (!done[z * Cells + x])
                    AddSquare(x, z);
        surface.Upload(builder.Vertices, builder.Indices);
        indices = builder.IndexCount;
    }

    public void Draw() => surface.Draw(0, indices);

    public void Dispose() => surface.Dispose();

    /// A cell, or as large a flat piece as begins there.
    void AddSquare(int x, int z)
    {
        int toX = x + 1, toZ = z + 1;
        if (IsFlat(x, z))
        {
            while (toX < Cells && IsFlat(toX, z))
                toX++;
            while (toZ < Cells && IsFlatRow(x, toX, toZ))
                toZ++;
            for (int row = z; row < toZ; row++)
                done.AsSpan(row * Cells + x, toX - x).Fill(true);
        }
        int a = z * (Cells + 1) + x, b = z * (Cells + 1) + toX, c = toZ * (Cells + 1) + x, d = toZ * (Cells + 1) + toX;
        var into = builder.AddIndices(6);
        (into[0], into[1], into[2]) = ((ushort)a, (ushort)c, (ushort)b);
        (into[3], into[4], into[5]) = ((ushort)b, (ushort)c, (ushort)d);
    }

    bool IsFlatRow(int fromX, int toX, int z)
    {
        for (int x = fromX; x < toX; x++)
            if (!IsFlat(x, z))
                return false;
        return true;
    }

    bool IsFlat(int x, int z)
    {
        if (done[z * Cells + x])
            return false;
        var vertices = builder.Vertices;
        int a = z * (Cells + 1) + x;
        return vertices[a].Position.Y + vertices[a + 1].Position.Y + vertices[a + Cells + 1].Position.Y + vertices[a + Cells + 2].Position.Y == 0;
    }
}
