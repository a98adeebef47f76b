using Dunefall.Drawing.Gpu;
using Dunefall.Engine.Drawing;

namespace Dunefall.Drawing.Landscape;

/// <summary>One tile of the ground and the sand on it: a surface, and the picture that is painted for it.</summary>
sealed class LandTile : IDisposable
{
    const int Cells = (int)(Grid.TileSide / SandSurface.CellSize);

    /// <summary>Width and height, in cells, of the blocks that are checked for being flat. A nearly flat block is drawn
    /// as a single square.</summary>
    const int BlockCells = 4;
    const int Blocks = Cells / BlockCells;
    const float ToleranceMetres = 0.04f;

    /// <summary>The sand is lowered by this much, so that it disappears where it is very thin.</summary>
    const float SunkMetres = 0.045f;

    static readonly MeshBuilder builder = new();

    readonly GpuMesh surface = new();
    int fineIndices;
    int indices;

    /// <summary>The graphics card's number for the picture, or 0 if there is none.</summary>
    public uint Picture;

    /// <summary>The part of the tile that its picture doesn't show correctly yet.</summary>
    public Area Unpainted;
    /// <summary>True if sand has moved on the tile since it was last painted.</summary>
    public bool IsStirred;

    /// <summary>True if the overview doesn't show yet how far the tile has turned green.</summary>
    public bool IsGreening;

    /// <summary>True if the picture shows nothing of this place.</summary>
    public bool IsBlank;

    /// <summary>True if the sand has changed since the surface was built.</summary>
    public bool IsBumpy;

    /// <summary>True if the tile is so far away that the overview and a coarse surface are good enough.</summary>
    public bool IsFar;

    /// <summary>True if shadows fall on the tile that its picture doesn't show.</summary>
    public bool HasUnpaintedShadows;

    /// <summary>True if the tile is drawn with its own picture, and not with the overview.</summary>
    public bool IsSharp => !IsFar && !IsBlank;

    /// <summary>The frames in which the tile was last near the camera, visible and painted.</summary>
    public int LastNear;
    public int LastSeen;
    public int LastPainted;

    public void Build(int column, int row, Grid grid, SandMap sand)
    {
        IsBumpy = false;
        builder.Clear();
        var corner = grid.Corner + new Vector2(column, row) * Grid.TileSide;
        var vertices = builder.AddVertices((Cells + 1) * (Cells + 1));
        for (int z = 0; z <= Cells; z++)
            for (int x = 0; x <= Cells; x++)
                vertices[z * (Cells + 1) + x].Position =
                    new Vector3(corner.X + x * SandSurface.CellSize, Height(x, z), corner.Y + z * SandSurface.CellSize);

        for (int z = -1; z <= Blocks; z++)
            for (int x = -1; x <= Blocks; x++)
            {
                bool isPlane = IsPlane(x * BlockCells, z * BlockCells);
                if (isPlane)
                    Straighten(vertices, x * BlockCells, z * BlockCells);
                if (x >= 0 && z >= 0 && x < Blocks && z < Blocks)
                    AddSquares(x * BlockCells, z * BlockCells, isPlane ? BlockCells : 1);
            }
        fineIndices = builder.IndexCount;
        for (int z = 0; z < Cells; z += BlockCells)
            for (int x = 0; x < Cells; x += BlockCells)
                AddSquares(x, z, IsPlane(x, z) ? BlockCells : BlockCells / 2);
        indices = builder.IndexCount;
        surface.Upload(builder.Vertices, builder.Indices);

        float Height(int x, int z) =>
            MathF.Max(sand.HeightAtCorner(column * Cells + x, row * Cells + z) - SunkMetres, 0);

        bool IsPlane(int fromX, int fromZ)
        {
            float a = Height(fromX, fromZ);
            float b = Height(fromX + BlockCells, fromZ);
            float c = Height(fromX, fromZ + BlockCells);
            float d = Height(fromX + BlockCells, fromZ + BlockCells);
            for (int z = 0; z <= BlockCells; z++)
                for (int x = 0; x <= BlockCells; x++)
                {
                    float right = (float)x / BlockCells;
                    float up = (float)z / BlockCells;
                    float plane = (a * (1 - right) + b * right) * (1 - up) + (c * (1 - right) + d * right) * up;
                    if (MathF.Abs(Height(fromX + x, fromZ + z) - plane) > ToleranceMetres)
                        return false;
                }
            return true;
        }

        // Moves the corners along a large square onto its sides, so that no gap opens between it and its finer
        // neighbours.
        void Straighten(Span<Vertex> all, int fromX, int fromZ)
        {
            for (int i = 1; i < BlockCells; i++)
                for (int side = 0; side <= BlockCells; side += BlockCells)
                {
                    float share = (float)i / BlockCells;
                    Set(all, fromX + i, fromZ + side,
                        float.Lerp(Height(fromX, fromZ + side), Height(fromX + BlockCells, fromZ + side), share));
                    Set(all, fromX + side, fromZ + i,
                        float.Lerp(Height(fromX + side, fromZ), Height(fromX + side, fromZ + BlockCells), share));
                }
        }

        static void Set(Span<Vertex> all, int x, int z, float height)
        {
            if (x >= 0 && z >= 0 && x <= Cells && z <= Cells)
                all[z * (Cells + 1) + x].Position.Y = height;
        }
    }

    public void Draw()
    {
        if (IsFar)
            surface.Draw(fineIndices, indices - fineIndices);
        else
            surface.Draw(0, fineIndices);
    }

    public void Dispose() => surface.Dispose();

    static void AddSquares(int fromX, int fromZ, int side)
    {
        for (int z = fromZ; z < fromZ + BlockCells; z += side)
            for (int x = fromX; x < fromX + BlockCells; x += side)
            {
                int a = z * (Cells + 1) + x;
                int b = a + side;
                int c = a + side * (Cells + 1);
                int d = c + side;
                // Squares are folded along a bank of sand, not across it. Otherwise the bank would look jagged.
                if (MathF.Abs(Height(a) - Height(d)) < MathF.Abs(Height(b) - Height(c)))
                    Add(a, c, d, a, d, b);
                else
                    Add(a, c, b, b, c, d);
            }

        static float Height(int vertex) => builder.Vertices[vertex].Position.Y;

        static void Add(params ReadOnlySpan<int> corners)
        {
            var into = builder.AddIndices(corners.Length);
            for (int i = 0; i < corners.Length; i++)
                into[i] = (ushort)corners[i];
        }
    }
}
