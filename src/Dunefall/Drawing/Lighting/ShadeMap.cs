using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Landscape;
using Dunefall.Drawing.Things;
using Dunefall.Engine.Drawing;
using Raylib_cs;

namespace Dunefall.Drawing.Lighting;

/// <summary>A picture of the whole scene from above. It shows the shadows of everything that stands still, and where
/// things touch the ground.</summary>
sealed class ShadeMap : IDisposable
{
    const int SidePixels = 2048;
    const int TilePixels = SidePixels / Grid.Columns;

    /// <summary>Pixels around a tile that are drawn with it, because blurring its border needs the neighbouring
    /// pixels.</summary>
    const int MarginPixels = TilePixels / 8;

    readonly GpuProgram flatten = new("flatten");
    readonly GpuProgram soften = new("soften");
    readonly PaintTexture map = new(SidePixels, PixelFormat.UncompressedGrayAlpha);
    readonly PaintTexture rough = new(TilePixels + 2 * MarginPixels, PixelFormat.UncompressedGrayAlpha);

    /// <summary>The shadows that are drawn again in every frame, because their things move or have only just come to
    /// rest.</summary>
    readonly PaintTexture unpainted = new(SidePixels, PixelFormat.UncompressedGrayscale);
    readonly bool[] isStale = new bool[Grid.Count];

    public uint Texture => map.Texture;
    public uint Unpainted => unpainted.Texture;

    public bool PrepareNext() => map.Prepare() || unpainted.Prepare() || rough.Prepare();

    /// <summary>Removes all shadows, because they belong to the scene before. They are drawn again tile by
    /// tile.</summary>
    public void Begin(Easel easel)
    {
        Array.Fill(isStale, true);
        easel.Begin(Texture, 0, 0, SidePixels);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
    }

    public void Forget(Grid grid, Area area)
    {
        for (int tile = 0; tile < Grid.Count; tile++)
            if (grid.TileArea(tile).Expand(0.5f).Touches(area))
                isStale[tile] = true;
    }

    /// <summary>Redraws one outdated part of the shadows that are needed to paint a tile. Returns false if all of them
    /// are up to date. The next tiles to the right and ahead are needed, too, because high sand reads its shadow up to
    /// a metre further in these directions.</summary>
    public bool Refresh(int tile, Grid grid, StillThings things, SandMap sand, Easel easel)
    {
        foreach (int next in (ReadOnlySpan<int>)[0, 1, Grid.Columns, Grid.Columns + 1])
            if (tile + next < Grid.Count && isStale[tile + next])
            {
                Draw(tile + next, grid, things, sand, easel);
                return true;
            }
        return false;
    }

    /// <summary>Draws the shadows that no picture of the ground shows yet.</summary>
    public void DrawUnpainted(Grid grid, StillThings things, SandMap sand, Easel easel)
    {
        easel.Begin(unpainted.Texture, 0, 0, SidePixels);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        BeginShadows(grid.Corner, Ground.Side, grid, sand);
        things.DrawUnpaintedShadows();
        easel.Finish();
    }

    public void Dispose()
    {
        flatten.Dispose();
        soften.Dispose();
        map.Dispose();
        unpainted.Dispose();
        rough.Dispose();
    }

    void Draw(int tile, Grid grid, StillThings things, SandMap sand, Easel easel)
    {
        isStale[tile] = false;
        const float metresAround = Grid.TileSide * MarginPixels / TilePixels;
        var area = grid.TileArea(tile).Expand(metresAround);

        easel.Begin(rough.Texture, 0, 0, TilePixels + 2 * MarginPixels);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Additive);
        BeginShadows(area.Min, area.Size.X, grid, sand);
        things.DrawLastingShadows(area);
        flatten.Set("isContact", 1f);
        things.DrawLastingShadows(area);
        Rlgl.SetBlendMode(BlendMode.Alpha);

        easel.Begin(Texture, tile % Grid.Columns * TilePixels, tile / Grid.Columns * TilePixels, TilePixels);
        soften.Use();
        soften.SetTexture("rough", rough.Texture, 4);
        soften.Set("start", new Vector2((float)MarginPixels / (TilePixels + 2 * MarginPixels)));
        soften.Set("share", (float)TilePixels / (TilePixels + 2 * MarginPixels));
        soften.Set("metre", 1 / area.Size.X);
        easel.Fill();
    }

    /// <summary>Lets everything that is drawn from now on cast its shadow on a square part of the ground.</summary>
    void BeginShadows(Vector2 corner, float side, Grid grid, SandMap sand)
    {
        flatten.Use();
        flatten.Set("corner", corner);
        flatten.Set("side", side);
        flatten.Set("mapCorner", grid.Corner);
        flatten.SetTexture("sandMap", sand.Texture, 4);
        flatten.Set("isContact", 0f);
    }
}
