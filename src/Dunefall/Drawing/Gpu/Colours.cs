using Dunefall.Drawing.Lighting;
using Raylib_cs;

namespace Dunefall.Drawing.Gpu;

/// Colours of the game in raylib's terms.
static class Colours
{
    public static readonly Color Haze = Of(Light.Haze);

    public static Color Of(Engine.Mathematics.Colour colour) =>
        new((byte)(colour.R * 255 + 0.5f), (byte)(colour.G * 255 + 0.5f), (byte)(colour.B * 255 + 0.5f), (byte)(colour.A * 255 + 0.5f));
}
