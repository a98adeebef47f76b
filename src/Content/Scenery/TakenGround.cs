using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Scenery;

/// <summary>Knows where in a place something stands or lies, now or later. No grass grows there, and nothing is
/// scattered there.</summary>
sealed class TakenGround : Component
{
    const float SquareMetres = 0.25f;

    /// <summary>Metres by which a plant spreads around its root.</summary>
    const float PlantRadius = 0.25f;

    /// <summary>Height in metres up to which plants reach. Whatever is higher, such as a crown or an awning, leaves the
    /// ground free.</summary>
    const float PlantHeight = 0.6f;

    /// <summary>Number of squares along each side of the ground.</summary>
    const int Side = (int)(Ground.Side / SquareMetres);

    /// <summary>Shapes of all models that have been looked at, for each height at which they stand. Every start of a
    /// place needs them again.</summary>
    static readonly Dictionary<(string model, float height), Vector3[]> shapes = [];

    readonly bool[] squares = new bool[Side * Side];
    readonly IReadOnlyList<Footprint> sites;
    readonly Ground ground;

    public TakenGround(SceneObject place, Ground ground)
    {
        this.ground = ground;
        sites = place.GetAllInChildren<Footprint>(includeInactive: true);
        foreach (var thing in place.GetAllInChildren<Renderer>(includeInactive: true))
            if (thing is Decal { shape: SoftShape.Ring } ring)
                Take(ring.transform, Disc(ring.size.X / 2));
            else if (thing is MeshView { isStatic: true } view && !Strewn.Holds(view))
            {
                float height = view.transform.Position.Y;
                var key = (model: Garden.LowestLook(view.model), height);
                if (!shapes.TryGetValue(key, out var shape))
                    shapes[key] = shape = Shape(Model.Find(key.model).Mesh, PlantHeight - height);
                Take(view.transform, shape);
            }
    }

    public bool Covers(Vector3 point) =>
        IndexOf(point) is >= 0 and var square && squares[square] || ground.IsPaved(point)
            || sites.Any(site => site.Covers(point));

    void Take(Transform thing, Vector3[] shape)
    {
        foreach (var point in shape)
        {
            var middle = thing.Point(point);
            for (int x = -1; x <= 1; x++)
                for (int z = -1; z <= 1; z++)
                    if (IndexOf(middle + PlantRadius * new Vector3(x, 0, z)) is >= 0 and var square)
                        squares[square] = true;
        }
    }

    /// <summary>Returns the index of the square that holds a point; negative outside the ground.</summary>
    static int IndexOf(Vector3 point)
    {
        var (x, z) = Square(point + new Vector3(Ground.Side / 2, 0, Ground.Side / 2));
        return x is >= 0 and < Side && z is >= 0 and < Side ? z * Side + x : -1;
    }

    /// <summary>Returns points all over the part of a mesh that isn't higher than this.</summary>
    static Vector3[] Shape(Mesh mesh, float top)
    {
        var covered = new HashSet<(int, int)>();
        var last = (int.MinValue, 0);
        for (int i = 0; i < mesh.triangles.Length; i += 3)
        {
            var corner = mesh.positions[mesh.triangles[i]];
            var one = mesh.positions[mesh.triangles[i + 1]] - corner;
            var other = mesh.positions[mesh.triangles[i + 2]] - corner;
            if (corner.Y + MathF.Min(0, MathF.Min(one.Y, other.Y)) > top)
                continue;
            int steps = 1 + (int)(MathF.Max(one.Length(), other.Length()) / SquareMetres);
            for (int a = 0; a <= steps; a++)
                for (int b = 0; b <= steps - a; b++)
                    // Most points fall into the same square as the one before.
                    if (corner + (a * one + b * other) / steps is var point && point.Y < top && Square(point) != last)
                        covered.Add(last = Square(point));
        }
        return [.. covered.Select(Middle)];
    }

    static Vector3[] Disc(float radius)
    {
        int reach = (int)(radius / SquareMetres);
        var all = Enumerable.Range(-reach, 2 * reach + 1);
        return [.. all.SelectMany(x => all.Select(z => Middle((x, z)))).Where(point => point.Length() < radius)];
    }

    static (int x, int z) Square(Vector3 point) =>
        ((int)MathF.Floor(point.X / SquareMetres), (int)MathF.Floor(point.Z / SquareMetres));

    static Vector3 Middle((int x, int z) square) =>
        SquareMetres * new Vector3(square.x + 0.5f, 0, square.z + 0.5f);
}
