using System.Numerics;
using System.Runtime.InteropServices;

namespace Dunefall.Drawing;

/// A corner of a triangle as the graphics card gets it, always in world coordinates. Four signed bytes hold the normal,
/// four bytes the colour, which is either final (soft) or the plain colour with its ambient occlusion (full).
[StructLayout(LayoutKind.Sequential)]
record struct Vertex(Vector3 Position, uint Normal, uint Colour)
{
    public const int Size = 20;
}
