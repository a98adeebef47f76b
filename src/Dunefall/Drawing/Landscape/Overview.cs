using Dunefall.Drawing.Gpu;
using Raylib_cs;

namespace Dunefall.Drawing.Landscape;

/// <summary>A coarse picture of the whole ground. It shows what is far away, and places that have no finer picture yet.
/// It is divided into several textures, because creating a single large one would stop the loading bar for a
/// moment.</summary>
sealed class Overview : IDisposable
{
    const int TilePixels = 128;

    const int TexturesPerRow = 2;
    const int TilesPerRow = Grid.Columns / TexturesPerRow;

    readonly bool[] isBlank = new bool[Grid.Count];
    readonly bool[] isStale = new bool[Grid.Count];
    readonly PaintTexture[] textures = Array.ConvertAll(
        new PaintTexture[TexturesPerRow * TexturesPerRow],
        static _ => new PaintTexture(TilesPerRow * TilePixels, PixelFormat.UncompressedR8G8B8A8));

    public bool PrepareNext() => Array.Exists(textures, static texture => texture.Prepare());

    /// <summary>Returns the texture that shows the tile.</summary>
    public uint TextureOf(int tile) =>
        textures[tile / Grid.Columns / TilesPerRow * TexturesPerRow + tile % Grid.Columns / TilesPerRow].Texture;

    public void Begin()
    {
        Array.Fill(isBlank, true);
        Array.Fill(isStale, true);
    }

    public void Forget(int tile) => isStale[tile] = true;

    public bool IsStale(int tile) => isStale[tile];

    /// <summary>Returns true if the overview shows nothing of this tile yet.</summary>
    public bool IsBlank(int tile) => isBlank[tile];

    /// <summary>Returns the next tile to be painted, which is the outdated one that was visible last. Returns −1 if all
    /// tiles are up to date.</summary>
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
        easel.Begin(TextureOf(tile), tile % TilesPerRow * TilePixels,
            tile / Grid.Columns % TilesPerRow * TilePixels, TilePixels);
        isBlank[tile] = isStale[tile] = false;
    }

    /// <summary>Returns where a tile is on its texture and how large it is, as shares of the texture. The part ends in
    /// the middle of the tile's outermost pixels, because the pixels next to them may be blank.</summary>
    public static Vector3 PartOf(int tile)
    {
        const float half = 0.5f / TilePixels;
        return new Vector3(tile % TilesPerRow + half, tile / Grid.Columns % TilesPerRow + half, 1 - 2 * half)
            / TilesPerRow;
    }

    public void Dispose() => Array.ForEach(textures, static texture => texture.Dispose());
}
