using System;
using System.Numerics;
using Dunefall.Drawing.Gpu;
using Raylib_cs;

namespace Dunefall.Drawing.Landscape;

/// <summary>One coarse picture of all ground: for what is far away, and for whatever has no picture of its own yet.</summary>
sealed class Overview : IDisposable
{
    /// <summary>The pixels of a tile, each way.</summary>
    const int TileSide = 128;

    readonly bool[] isBlank = new bool[Grid.Count], isStale = new bool[Grid.Count];
    readonly Sheet sheet = new(Grid.Columns * TileSide, PixelFormat.UncompressedR8G8B8A8);

    public uint Texture => sheet.Texture;

    public bool PrepareNext() => sheet.Prepare();

    public void Begin()
    {
        Array.Fill(isBlank, true);
        Array.Fill(isStale, true);
    }

    public void Forget(int tile) => isStale[tile] = true;

    /// <summary>Nothing of this scene can be seen there.</summary>
    public bool IsBlank(int tile) => isBlank[tile];

    /// <summary>The tile to be painted next, which is the one that was seen last; −1 when all are up to date.</summary>
    public int FindStale(LandTile[] tiles)
    {
        int found = -1;
        for (int i = 0; i < tiles.Length; i++)
            if (isStale[i] && (found < 0 || tiles[i].LastSeen > tiles[found].LastSeen))
                found = i;
        return found;
    }

    public void BeginPainting(int tile, Easel easel)
    {
        easel.Begin(Texture, tile % Grid.Columns * TileSide, tile / Grid.Columns * TileSide, TileSide);
        isBlank[tile] = isStale[tile] = false;
    }

    /// <summary>Where the picture shows a tile, from 0 to 1, and how large: from middle to middle of its outermost pixels, since those beyond
    /// may be blank.</summary>
    public static Vector3 PartOf(int tile)
    {
        const float half = 0.5f / TileSide;
        return new Vector3(tile % Grid.Columns + half, tile / Grid.Columns + half, 1 - 2 * half) / Grid.Columns;
    }

    public void Dispose() => sheet.Dispose();
}
