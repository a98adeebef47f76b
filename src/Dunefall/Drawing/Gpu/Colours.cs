using Raylib_cs;

namespace Dunefall.Drawing.Gpu;

/// <summary>Converts colours to the form in which the graphics card takes them: one byte each for red, green, blue and
/// alpha.</summary>
static class Colours
{
    /// <summary>Returns the colour's four bytes as one number, with red in the lowest byte.</summary>
    public static uint Pack(Colour colour) =>
        (uint)(ToByte(colour.R) | ToByte(colour.G) << 8 | ToByte(colour.B) << 16 | ToByte(colour.A) << 24);

    public static Color ForRaylib(Colour colour) =>
        new(ToByte(colour.R), ToByte(colour.G), ToByte(colour.B), ToByte(colour.A));

    static byte ToByte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
}
