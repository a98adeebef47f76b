using Dunefall.Engine.Models;

namespace Dunefall.Content.Playground;

/// <summary>Makes round shapes of loose sand, such as heaps. Shapes with the same number of rings can turn into each
/// other.</summary>
static class SandForm
{
    const int Sectors = 18;

    static readonly Vector4 sand = Colour.Hex("#FBC67D").ToVector();

    /// <summary>Makes a shape from its rings, which are given from the top to the foot. It gets darker towards the
    /// foot.</summary>
    public static void Make(string name, params (float radius, float height)[] rings) =>
        Model.FindOrMake(name, () => Turn(name, rings));

    static Mesh Turn(string name, (float radius, float height)[] rings)
    {
        var positions = new List<Vector3> { new(0, rings[0].height, 0) };
        var colours = new List<Vector4> { sand };
        var triangles = new List<int>();
        for (int ring = 0; ring < rings.Length; ring++)
            for (int sector = 0; sector < Sectors; sector++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * sector / Sectors);
                int here = positions.Count;
                int next = here + (sector + 1 < Sectors ? 1 : 1 - Sectors);
                positions.Add(new Vector3(cos * rings[ring].radius, rings[ring].height, sin * rings[ring].radius));
                colours.Add(sand with { W = MathF.Min(1, 1.5f - 0.9f * (ring + 1) / rings.Length) });
                if (ring == 0)
                    triangles.AddRange([0, next, here]);
                else
                    triangles.AddRange([here - Sectors, next - Sectors, next, here - Sectors, next, here]);
            }
        return new Mesh
        {
            name = name, positions = [.. positions], triangles = [.. triangles],
            normals = Mesh.SmoothNormals([.. positions], [.. triangles]),
            colours = [.. colours],
        };
    }
}
