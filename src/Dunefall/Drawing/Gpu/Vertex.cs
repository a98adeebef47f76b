using System.Runtime.InteropServices;

namespace Dunefall.Drawing.Gpu;

/// <summary>A corner of a triangle, as the graphics card stores it. Its position is in world coordinates. The normal
/// takes three signed bytes, and a fourth says how far the wind may move the corner. The colour takes four bytes: in
/// soft quality it is the final colour, in full quality it is the colour without light, and its alpha says how open the
/// place is to light from the sky.</summary>
[StructLayout(LayoutKind.Sequential)]
struct Vertex(Vector3 position, uint normal, uint colour)
{
    public const int Bytes = 20;

    public Vector3 Position = position;
    public uint Normal = normal;
    public uint Colour = colour;
}
