using System.Runtime.InteropServices;
using Dunefall.Drawing.Gpu;

namespace Dunefall.Interface;

/// <summary>A corner of a rectangle: its place on the screen, its point on the texture, and its colour, which is
/// already multiplied by its alpha.</summary>
[StructLayout(LayoutKind.Sequential)]
record struct InkVertex(Vector4 Corner, Vector2 OnTexture, uint Colour)
{
    public const int Bytes = 28;

    public static uint Pack(Colour colour, float alpha)
    {
        alpha *= colour.A;
        return Colours.Pack((colour * alpha).WithAlpha(alpha));
    }
}
