using System;
using System.Collections.Generic;
using System.Numerics;
using Dunefall.Drawing.Gpu;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Drawing.Landscape;

/// <summary>Fields of sand that look different for a while: tinted in a closed quarter, or blinking.</summary>
sealed class FieldLooks
{
    /// <summary>On one tile.</summary>
    const int Most = 4;

    readonly List<SandSurface> changed = [];
    readonly Vector4[] places = new Vector4[Most];
    readonly Vector4[] tints = new Vector4[Most];
    readonly Vector4[] flashes = new Vector4[Most];

    public void Follow(List<SandSurface> surfaces)
    {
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
        foreach (var surface in changed)
        {
            var (from, to) = AreaOf(surface);
            if (count == Most || !new Area(from, to).Touches(tile))
                continue;
            places[count] = new Vector4((from - tile.Min) / Grid.TileSide, 0, 0);
            (places[count].Z, places[count].W) =
                ((to.X - tile.Min.X) / Grid.TileSide, (to.Y - tile.Min.Y) / Grid.TileSide);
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
        new(new Vector2(surface.Bounds.Min.X, surface.Bounds.Min.Z),
            new Vector2(surface.Bounds.Max.X, surface.Bounds.Max.Z));
}
