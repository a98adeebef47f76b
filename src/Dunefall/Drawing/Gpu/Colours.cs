using System;
using Dunefall.Drawing.Lighting;
using Dunefall.Engine.Mathematics;
using Raylib_cs;

namespace Dunefall.Drawing.Gpu;

/// Colours as the graphics card gets them: one byte a channel.
static class Colours
{
    public static readonly Color Haze = new(ToByte(Light.Haze.R), ToByte(Light.Haze.G), ToByte(Light.Haze.B), ToByte(Light.Haze.A));

    /// Red is the lowest byte.
    public static uint Pack(Colour colour) =>
        (uint)(ToByte(colour.R) | ToByte(colour.G) << 8 | ToByte(colour.B) << 16 | ToByte(colour.A) << 24);

    static byte ToByte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
}
