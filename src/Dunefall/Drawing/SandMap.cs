/*
 * Combines the fixed dunes and the diggable surfaces into one grid of heights, and mirrors it in a
 * texture of slopes and heights. Begin comes first, because it sets the grid, samples the dunes
 * and creates the texture. Follow then compares the surfaces with the known ones and passes each
 * changed rectangle to Refresh, which rebuilds the heights, uploads them and widens Changed.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;
using Dunefall.Engine.Drawing;
using Raylib_cs;

namespace Dunefall.Drawing;

/// All sand of the scene on one sheet, scenery and diggable: at every quarter of a metre its slope and its height.
sealed unsafe class SandMap : IDisposable
{
    const int Cells = (int)(Ground.Side / SandSurface.CellSize);

    /// <summary>
    /// Heights of the scenery alone, kept apart so that a rectangle can be reset before the
    /// surfaces are laid over it.
    /// </summary>
    readonly float[] dunes = new float[Cells * Cells];
    readonly float[] heights = new float[Cells * Cells];
    readonly List<(SandSurface surface, Vector3 place, int version)> known = [];
    Vector4[] upload = new Vector4[Cells * Cells];
    Grid grid;

    public uint Texture { get; private set; }

    /// Where the sand has changed since the last frame.
    public Area Changed { get; private set; }

    public void Begin(Ground ground, Grid place)
    {
        grid = place;
        known.Clear();
        if (ground.dunes is { } scenery)
            Parallel.For(0, Cells, z =>
            {
                // Each z writes only its own row, so the parallel loops need no lock. Heights are
                // sampled in the middle of a cell, hence the half.
                for (int x = 0; x < Cells; x++)
                    dunes[z * Cells + x] = scenery.HeightAt(grid.Corner.X + (x + 0.5f) * SandSurface.CellSize, grid.Corner.Y + (z + 0.5f) * SandSurface.CellSize);
            });
        else
            Array.Clear(dunes);
        if (Texture == 0)
        {
            Texture = Rlgl.LoadTexture(null, Cells, Cells, PixelFormat.UncompressedR32G32B32A32, 1);
            Pictures.Smooth(Texture);
        }
        Refresh(0, 0, Cells, Cells);
    }

    public void Follow(List<SandSurface> surfaces)
    {
        Changed = Area.None;
        // Runs backwards so that RemoveAt doesn't shift entries still to be checked. An entry goes
        // before its Refresh, or its sand would be laid again.
        for (int i = known.Count - 1; i >= 0; i--)
            if (!surfaces.Contains(known[i].surface))
            {
                var place = known[i].place;
                known.RemoveAt(i);
                Refresh(place, 0, 0, SandSurface.Cells, SandSurface.Cells);
            }
        foreach (var surface in surfaces)
        {
            int i = known.FindIndex(k => k.surface == surface);
            if (i >= 0 && known[i].version == surface.Version)
                continue;
            var place = surface.transform.Position;
            // A new surface is laid in full, a known one only where it reports changes. The range
            // is read before TakeChanges, and known is updated before Refresh, which lays the
            // surfaces listed there.
            var (fromX, fromZ, toX, toZ) = i < 0 ? (0, 0, SandSurface.Cells, SandSurface.Cells) : surface.Changed;
            surface.TakeChanges();
            if (i < 0)
                known.Add((surface, place, surface.Version));
            else
                known[i] = (surface, place, surface.Version);
            Refresh(place, fromX, fromZ, toX, toZ);
        }
    }

    /// Metres of sand at the corner between four cells.
    public float HeightAtCorner(int x, int z)
    {
        // Corner x lies between cells x - 1 and x. At the border both clamp to the same cell: x =
        // 0 gives 0 and 0, so the outer cell counts twice.
        int left = Math.Clamp(x - 1, 0, Cells - 1), right = Math.Clamp(x, 0, Cells - 1);
        int near = Math.Clamp(z - 1, 0, Cells - 1) * Cells, far = Math.Clamp(z, 0, Cells - 1) * Cells;
        return (heights[near + left] + heights[near + right] + heights[far + left] + heights[far + right]) / 4;
    }

    public float HeightAt(Vector3 point)
    {
        int x = (int)((point.X - grid.Corner.X) / SandSurface.CellSize), z = (int)((point.Z - grid.Corner.Y) / SandSurface.CellSize);
        // Takes the height of a single cell without blending. Points beyond the sheet count as
        // height 0.
        return x < 0 || z < 0 || x >= Cells || z >= Cells ? 0 : heights[z * Cells + x];
    }

    public void Dispose() => Rlgl.UnloadTexture(Texture);

    void Refresh(Vector3 place, int fromX, int fromZ, int toX, int toZ)
    {
        var (x, z) = CellOf(place);
        // Crops a surface that reaches over the edge. One that lies wholly outside ends up with an
        // empty range, which the other Refresh ignores.
        Refresh(Math.Clamp(x + fromX, 0, Cells), Math.Clamp(z + fromZ, 0, Cells), Math.Clamp(x + toX, 0, Cells), Math.Clamp(z + toZ, 0, Cells));
    }

    void Refresh(int fromX, int fromZ, int toX, int toZ)
    {
        if (toX <= fromX || toZ <= fromZ)
            return;
        // Starts again from the dunes, because Lay only ever raises heights and dug sand could
        // otherwise not sink.
        for (int z = fromZ; z < toZ; z++)
            dunes.AsSpan(z * Cells + fromX, toX - fromX).CopyTo(heights.AsSpan(z * Cells + fromX));
        foreach (var (surface, place, _) in known)
            Lay(surface, CellOf(place), fromX, fromZ, toX, toZ);
        // One cell more on each side, because the slopes there are computed from the heights that
        // have just changed.
        Upload(Math.Max(fromX - 1, 0), Math.Max(fromZ - 1, 0), Math.Min(toX + 1, Cells), Math.Min(toZ + 1, Cells));
        Changed = Changed.And(new Area(
            grid.Corner + new Vector2(fromX, fromZ) * SandSurface.CellSize,
            grid.Corner + new Vector2(toX, toZ) * SandSurface.CellSize));
    }

    void Lay(SandSurface surface, (int x, int z) at, int fromX, int fromZ, int toX, int toZ)
    {
        // Stored heights are shares of the surface's full height: 65535 stands for all of it, 0
        // for none.
        float metres = surface.height / ushort.MaxValue;
        for (int z = Math.Max(fromZ, at.z); z < Math.Min(toZ, at.z + SandSurface.Cells); z++)
            for (int x = Math.Max(fromX, at.x); x < Math.Min(toX, at.x + SandSurface.Cells); x++)
            {
                float height = surface.Heights[(z - at.z) * SandSurface.Cells + x - at.x] * metres;
                if (height > heights[z * Cells + x])
                    heights[z * Cells + x] = height;
            }
    }

    void Upload(int fromX, int fromZ, int toX, int toZ)
    {
        int i = 0;
        for (int z = fromZ; z < toZ; z++)
        {
            int near = Math.Max(z - 1, 0) * Cells, row = z * Cells, far = Math.Min(z + 1, Cells - 1) * Cells;
            for (int x = fromX; x < toX; x++)
            {
                // Height on the left minus height on the right, so the normal leans downhill. If
                // the sand rises by 0.5 m across two quarter-metre cells, the vector is (-0.5,
                // 0.5, 0), which normalizes to about (-0.71, 0.71, 0).
                float slopeX = heights[row + Math.Max(x - 1, 0)] - heights[row + Math.Min(x + 1, Cells - 1)];
                float slopeZ = heights[near + x] - heights[far + x];
                var normal = Vector3.Normalize(new Vector3(slopeX, 2 * SandSurface.CellSize, slopeZ));
                // The normal's Y is left out: it is positive and the length is 1, so it follows
                // from X and Z. The rows are packed without gaps at the front of the array, as the
                // texture update expects.
                upload[i++] = new Vector4(normal.X, normal.Z, 0, heights[row + x]);
            }
        }
        fixed (Vector4* data = upload)
            Rlgl.UpdateTexture(Texture, fromX, fromZ, toX - fromX, toZ - fromZ, PixelFormat.UncompressedR32G32B32A32, data);
    }

    (int x, int z) CellOf(Vector3 place) => (
        (int)MathF.Round((place.X - grid.Corner.X) / SandSurface.CellSize),
        (int)MathF.Round((place.Z - grid.Corner.Y) / SandSurface.CellSize));
}
