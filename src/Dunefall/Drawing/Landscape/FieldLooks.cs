using Dunefall.Drawing.Gpu;
using Dunefall.Engine.Drawing;

namespace Dunefall.Drawing.Landscape;

/// <summary>Colours the sand fields that look different from the rest, because they blink or lie in a closed part of
/// the village. Where two fields meet, each place has the colour of the field into which it reaches deeper.</summary>
sealed class FieldLooks
{
    /// <summary>The most fields on one tile. land.glsl has room for as many.</summary>
    const int MostPerTile = 4;

    readonly List<SandSurface> all = [];

    /// <summary>Fields whose own colour has to be added to the picture of the land.</summary>
    readonly List<SandSurface> changed = [];
    readonly Vector4[] places = new Vector4[MostPerTile];
    readonly Vector4[] tints = new Vector4[MostPerTile];
    readonly Vector4[] flashes = new Vector4[MostPerTile];

    public void Follow(List<SandSurface> surfaces)
    {
        all.Clear();
        all.AddRange(surfaces);
        changed.Clear();
        foreach (var surface in surfaces)
            if (surface.tint != Colour.White || surface.GetFloat(Renderer.Lerp) > 0)
                changed.Add(surface);
    }

    public bool IsAnyOn(Area tile)
    {
        foreach (var surface in changed)
            if (AreaOf(surface).Touches(tile))
                return true;
        return false;
    }

    public void Describe(GpuProgram program, Area tile)
    {
        int count = 0;
        foreach (var surface in all)
        {
            var (from, to) = AreaOf(surface);
            if (count == MostPerTile || !new Area(from, to).Touches(tile))
                continue;
            Vector2 near = (from - tile.Min) / Grid.TileSide;
            Vector2 far = (to - tile.Min) / Grid.TileSide;
            places[count] = new Vector4(near, far.X, far.Y);
            tints[count] = surface.tint.ToVector();
            flashes[count++] =
                surface.GetColour(Renderer.LerpColour).WithAlpha(surface.GetFloat(Renderer.Lerp)).ToVector();
        }
        program.Set("fieldCount", count);
        program.Set("fields", places.AsSpan(0, count));
        program.Set("tints", tints.AsSpan(0, count));
        program.Set("flashes", flashes.AsSpan(0, count));
    }

    static Area AreaOf(SandSurface surface) =>
        new Area(new Vector2(surface.Bounds.Min.X, surface.Bounds.Min.Z),
            new Vector2(surface.Bounds.Max.X, surface.Bounds.Max.Z)).Expand(SandMap.SlopeMetres);
}
