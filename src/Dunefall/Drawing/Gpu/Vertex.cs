using System.Numerics;
using System.Runtime.InteropServices;

namespace Dunefall.Drawing.Gpu;

/// <summary>A corner of a triangle as the graphics card gets it, always in world coordinates. Three signed bytes hold
/// the normal, a fourth how far the wind may move it; four bytes the colour, which is either final (soft) or the plain
/// colour with its ambient occlusion (full).</summary>
[StructLayout(LayoutKind.Sequential)]
struct Vertex(Vector3 position, uint normal, uint colour)
{
    public const int Size = 20;

    public Vector3 Position = position;
    public uint Normal = normal;
    public uint Colour = colour;
}
