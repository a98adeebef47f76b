using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Lighting;
using Dunefall.Engine.Models;
using Eight = System.Runtime.Intrinsics.Vector256<float>;

namespace Dunefall.Drawing.Things;

/// <summary>A mesh that is ready to be coloured. Red, green and blue have an array each, so that eight vertices can be
/// lit at once.</summary>
sealed class Shape
{
    static readonly ConditionalWeakTable<Mesh, Shape> known = [];

    /// <summary>Corners that are closer together than this become one in distant shapes. It is the size of three or
    /// four pixels there.</summary>
    const float FarCellMetres = 0.16f;
    /// <summary>Smaller cells for people, so that they keep their faces.</summary>
    const float FarCellMetresOfPeople = 0.08f;

    readonly float[] red;
    readonly float[] green;
    readonly float[] blue;
    readonly float[] open;
    Shape? distant;

    public Mesh Mesh { get; }
    public int Vertices => Mesh.positions.Length;

    /// <summary>Number of vertices, rounded up to a multiple of eight. Painting needs arrays of this length.</summary>
    public int Room => red.Length;

    public ushort[] Triangles { get; }

    Shape(Mesh mesh)
    {
        Mesh = mesh;
        Triangles = Array.ConvertAll(mesh.triangles, i => (ushort)i);
        int room = (mesh.positions.Length + 7) / 8 * 8;
        red = new float[room];
        green = new float[room];
        blue = new float[room];
        open = new float[room];
        for (int i = 0; i < mesh.colours.Length; i++)
        {
            var colour = mesh.colours[i];
            red[i] = Light.Linear(colour.X);
            green[i] = Light.Linear(colour.Y);
            blue[i] = Light.Linear(colour.Z);
            open[i] = colour.W;
        }
    }

    public static Shape Of(Mesh mesh, bool isFar = false)
    {
        var shape = known.GetValue(mesh, static one => new Shape(one));
        return isFar
            ? shape.distant ??= new Shape(
                DistantMesh.Of(mesh, mesh.skeleton is null ? FarCellMetres : FarCellMetresOfPeople))
            : shape;
    }

    /// <summary>Prepares how the model looks from near and from far away. Can run on any thread.</summary>
    public static void Prepare(Model model)
    {
        foreach (var mesh in model.Meshes)
            Of(mesh, isFar: true);
    }

    /// <summary>Writes finished vertices from their places and normals in the world. All three arrays need the length
    /// <see cref="Room"/>.</summary>
    public void Paint(ReadOnlySpan<Vector3> positions, ReadOnlySpan<Vector3> normals, in Looks looks, Light? light,
        Span<Vertex> into)
    {
        float kept = 1 - looks.Flash;
        var tint = looks.Tint * kept;
        var flash = looks.FlashColour * looks.Flash;
        for (int i = 0; i < Room; i += 8)
        {
            var n = normals.Slice(i, 8);
            var x = Vector256.Create(n[0].X, n[1].X, n[2].X, n[3].X, n[4].X, n[5].X, n[6].X, n[7].X);
            var y = Vector256.Create(n[0].Y, n[1].Y, n[2].Y, n[3].Y, n[4].Y, n[5].Y, n[6].Y, n[7].Y);
            var z = Vector256.Create(n[0].Z, n[1].Z, n[2].Z, n[3].Z, n[4].Z, n[5].Z, n[6].Z, n[7].Z);
            Eight r = Vector256.Create(red, i) * tint.X + Vector256.Create(flash.X);
            Eight g = Vector256.Create(green, i) * tint.Y + Vector256.Create(flash.Y);
            Eight b = Vector256.Create(blue, i) * tint.Z + Vector256.Create(flash.Z);
            var o = Vector256.Create(open, i);
            var colours = light is not null
                ? light.Shade(r, g, b, o, x, y, z)
                : Light.Pack(Light.Gamma(r), Light.Gamma(g), Light.Gamma(b), o);
            var turned = Light.PackNormal(x, y, z);
            var out8 = into.Slice(i, 8);
            var at = positions.Slice(i, 8);
            for (int k = 0; k < 8; k++)
                out8[k] = new Vertex(at[k], turned[k], colours[k]);
        }
    }
}
