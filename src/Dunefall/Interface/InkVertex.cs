using System.Numerics;
using System.Runtime.InteropServices;
using Dunefall.Drawing.Gpu;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Interface;

/// <summary>A corner ready for the screen, its point on the sheet, and its colour already multiplied by
/// alpha.</summary>
[StructLayout(LayoutKind.Sequential)]
record struct InkVertex(Vector4 Corner, Vector2 OnSheet, uint Colour)
{
    public const int Size = 28;

    public static uint Pack(Colour colour, float alpha)
    {
        alpha *= colour.A;
        return Colours.Pack((colour * alpha).WithAlpha(alpha));
    }
}
