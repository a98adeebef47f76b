namespace Dunefall.Engine.Models;

/// <summary>Makes the blue block that stands where a model is missing.</summary>
internal static class Placeholder
{
    /// <summary>Metres from the block's centre to each face.</summary>
    const float HalfSide = .5f;
    /// <summary>Metres from a face's centre to the bevel.</summary>
    const float HalfFlatSide = .42f;

    static readonly Vector4 blue = new(.13f, .39f, .96f, 1);

    /// <summary>Makes a cube with bevelled edges, one metre wide and standing on the ground. Each of its corners has
    /// three vertices, one for each face that meets there.</summary>
    public static Mesh Block()
    {
        var positions = new Vector3[24];
        var normals = new Vector3[24];
        for (int i = 0; i < 24; i++)
        {
            var corner = new Vector3((i & 1) * 2 - 1, (i >> 1 & 1) * 2 - 1, (i >> 2 & 1) * 2 - 1);
            normals[i] = corner * Axis(i / 8);
            positions[i] = corner * HalfFlatSide + normals[i] * (HalfSide - HalfFlatSide);
        }
        var triangles = new List<int>();
        for (int axis = 0; axis < 3; axis++)
        {
            int first = axis * 8;
            int one = 1 << (axis + 1) % 3;
            int two = 1 << (axis + 2) % 3;
            int side = 1 << axis;
            for (int end = 0; end <= side; end += side)
                Quad(first + end, first + end + one, first + end + one + two, first + end + two);
            int next = (axis + 1) % 3 * 8;
            for (int edge = 0; edge < 4; edge++)
            {
                int at = (edge & 1) * side + (edge >> 1) * one;
                Quad(first + at, first + at + two, next + at + two, next + at);
            }
        }
        for (int corner = 0; corner < 8; corner++)
            Triangle(corner, corner + 8, corner + 16);
        for (int i = 0; i < 24; i++)
            positions[i].Y += HalfSide;
        var colours = new Vector4[24];
        System.Array.Fill(colours, blue);
        return new Mesh
        {
            name = "placeholder", positions = positions, normals = normals,
            colours = colours, triangles = [.. triangles]
        };

        void Quad(int a, int b, int c, int d)
        {
            Triangle(a, b, c);
            Triangle(a, c, d);
        }

        void Triangle(int a, int b, int c)
        {
            var p = positions[a];
            var q = positions[b];
            var r = positions[c];
            bool outward = Vector3.Dot(Vector3.Cross(q - p, r - p), p + q + r) > 0;
            triangles.AddRange(outward ? [a, b, c] : [a, c, b]);
        }
    }

    static Vector3 Axis(int axis) => axis switch { 0 => Vector3.UnitX, 1 => Vector3.UnitY, _ => Vector3.UnitZ };
}
