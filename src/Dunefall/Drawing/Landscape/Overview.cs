using System;
using System.Numerics;
using Dunefall.Drawing.Gpu;
using Raylib_cs;

namespace Dunefall.Drawing.Landscape;

/// <summary>A coarse picture of all ground: for what is far away, and for whatever has no picture of its own yet. It
/// lies on several sheets, since a large one takes its memory for so long that the loading bar would halt.</summary>
sealed class Overview : IDisposable
{
    /// <summary>The pixels of a tile, each way.</summary>
    const int TileSide = 128;

    /// <summary>The sheets, and the tiles on one of them, each way.</summary>
    const int Sheets = 2;
    const int Columns = Grid.Columns / Sheets;

    readonly bool[] isBlank = new bool[Grid.Count];
    readonly bool[] isStale = new bool[Grid.Count];
    readonly Sheet[] sheets = Array.ConvertAll(
        new Sheet[Sheets * Sheets], static _ => new Sheet(Columns * TileSide, PixelFormat.UncompressedR8G8B8A8));

    public bool PrepareNext() => Array.Exists(sheets, static sheet => sheet.Prepare());

    /// <summary>On which the tile is.</summary>
    public uint TextureOf(int tile) =>
        sheets[tile / Grid.Columns / Columns * Sheets + tile % Grid.Columns / Columns].Texture;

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
        easel.Begin(TextureOf(tile), tile % Columns * TileSide, tile / Grid.Columns % Columns * TileSide, TileSide);
        isBlank[tile] = isStale[tile] = false;
    }

    /// <summary>Where its sheet shows a tile, from 0 to 1, and how large: from middle to middle of its outermost
    /// pixels, since those beyond may be blank.</summary>
    public static Vector3 PartOf(int tile)
    {
        const float half = 0.5f / TileSide;
        return new Vector3(tile % Columns + half, tile / Grid.Columns % Columns + half, 1 - 2 * half) / Columns;
    }

    public void Dispose() => Array.ForEach(sheets, static sheet => sheet.Dispose());
}
