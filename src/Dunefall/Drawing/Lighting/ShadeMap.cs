using System;
using System.Numerics;
using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Landscape;
using Dunefall.Drawing.Things;
using Raylib_cs;

namespace Dunefall.Drawing.Lighting;

/// <summary>Shadows of all that stands still, and where it touches the ground: one picture of the whole scene from
/// above.</summary>
sealed class ShadeMap : IDisposable
{
    const int Side = 2048;
    const int TileSide = Side / Grid.Columns;

    /// <summary>Room round a tile, so that blurring knows its neighbours.</summary>
    const int Margin = TileSide / 8;

    readonly GpuProgram flatten = new("flatten");
    readonly GpuProgram soften = new("soften");
    readonly Sheet sheet = new(Side, PixelFormat.UncompressedGrayAlpha);
    readonly Sheet rough = new(TileSide + 2 * Margin, PixelFormat.UncompressedGrayAlpha);
    readonly bool[] isStale = new bool[Grid.Count];

    public uint Texture => sheet.Texture;

    public bool PrepareNext() => sheet.Prepare() || rough.Prepare();

    /// <summary>Until they are drawn there are none, and not those of the last place.</summary>
    public void Begin(Easel easel)
    {
        Array.Fill(isStale, true);
        easel.Begin(Texture, 0, 0, Side);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
    }

    public void Forget(Grid grid, Area area)
    {
        for (int tile = 0; tile < Grid.Count; tile++)
            if (grid.TileArea(tile).Expand(0.5f).Touches(area))
                isStale[tile] = true;
    }

    /// <summary>Brings one piece of what is needed to paint a tile up to date; false when all was. Dunes there read
    /// their shadows up to a metre further right and up.</summary>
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

    public void Dispose()
    {
        flatten.Dispose();
        soften.Dispose();
        sheet.Dispose();
        rough.Dispose();
    }

    void Draw(int tile, Grid grid, StillThings things, SandMap sand, Easel easel)
    {
        isStale[tile] = false;
        const float metresAround = Grid.TileSide * Margin / TileSide;
        var area = grid.TileArea(tile).Expand(metresAround);

        easel.Begin(rough.Texture, 0, 0, TileSide + 2 * Margin);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Additive);
        flatten.Use();
        flatten.Set("corner", area.Min);
        flatten.Set("side", area.Size.X);
        flatten.Set("mapCorner", grid.Corner);
        flatten.SetTexture("sandMap", sand.Texture, 4);
        flatten.Set("isContact", 0f);
        things.DrawLastingShadows(area);
        flatten.Set("isContact", 1f);
        things.DrawLastingShadows(area);
        Rlgl.SetBlendMode(BlendMode.Alpha);

        easel.Begin(Texture, tile % Grid.Columns * TileSide, tile / Grid.Columns * TileSide, TileSide);
        soften.Use();
        soften.SetTexture("rough", rough.Texture, 4);
        soften.Set("start", new Vector2((float)Margin / (TileSide + 2 * Margin)));
        soften.Set("share", (float)TileSide / (TileSide + 2 * Margin));
        soften.Set("metre", 1 / area.Size.X);
        easel.Fill();
    }
}
