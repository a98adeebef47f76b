using System.Runtime.InteropServices;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Dunefall.Engine.Physics;

/// <summary>A collider of any shape, made of triangles. Its mesh can be replaced at any time without breaking
/// contact with what touches it.</summary>
public sealed class MeshCollider : Collider
{
    static readonly List<JTriangle> soup = [];

    /// <summary>For each triangle in the simulation, the index in the mesh's list at which it begins.</summary>
    readonly List<int> sources = [];
    readonly SheetList sheets;
    (Vector3 middle, Quaternion turn, Vector3 scale, bool isTrigger) built;
    bool isOutdated;

    public MeshCollider() => sheets = new SheetList(this);

    /// <summary>Setting the same mesh again applies the changes made in it.</summary>
    public ColliderMesh? mesh { get; set { field = value; Rebuild(); } }

    /// <summary>Uses the smallest convex shape around the mesh in place of its surface.</summary>
    public bool convex { get; set { if (field != value) { field = value; Rebuild(); } } }

    /// <summary>Makes the triangles solid from behind, too. Such a mesh can be changed often, because only
    /// its changed triangles take time.</summary>
    public bool isTwoSided { get; set { if (field != value) { field = value; Rebuild(); } } }

    internal Vector2 TextureCoordinate(RigidBodyShape triangle, Vector2 weights)
    {
        if (mesh is not { TextureCoordinates: { Count: > 0 } all })
            return default;
        int at = triangle is SheetShape sheet ? sheet.Source : sources[((TriangleOfMesh)triangle).Index];
        var first = all[mesh.Triangles[at]];
        var second = all[mesh.Triangles[at + 1]];
        var third = all[mesh.Triangles[at + 2]];
        return first + (second - first) * weights.X + (third - first) * weights.Y;
    }

    internal override void Describe(Fingerprint print)
    {
        base.Describe(print);
        print.Add(convex);
        print.Add(isTwoSided);
        print.Add(mesh?.Positions ?? []);
        print.Add(mesh?.Triangles ?? []);
    }

    private protected override bool Fit(RigidBody anchor, Vector3 middle, Quaternion turn, Vector3 scale)
    {
        var wanted = (middle, turn, scale, isTrigger);
        if (!isOutdated && built == wanted && (Shapes.Count > 0 || mesh is null))
            return false;
        isOutdated = false;
        built = wanted;
        bool isSheets = isTwoSided && !convex;
        if (!isSheets || Shapes is [not SheetShape, ..])
        {
            anchor.RemoveShapes(Shapes, MassInertiaUpdateMode.Preserve);
            Shapes.Clear();
        }
        if (isSheets)
        {
            sheets.Fit(anchor, mesh);
            return true;
        }
        if (mesh is null || mesh.Triangles.Count == 0)
            return true;
        if (convex)
            Shapes.Add(new HullShape(this, PlacePoints()));
        else
            AddSurface();
        anchor.AddShapes(Shapes, MassInertiaUpdateMode.Preserve);
        return true;
    }

    void Rebuild()
    {
        isOutdated = true;
        Change();
    }

    JVector[] PlacePoints()
    {
        var points = new JVector[mesh!.Positions.Count];
        for (int i = 0; i < points.Length; i++)
            points[i] = Place(mesh.Positions[i]);
        return points;
    }

    void AddSurface()
    {
        var points = PlacePoints();
        soup.Clear();
        sources.Clear();
        for (int i = 0; i + 2 < mesh!.Triangles.Count; i += 3)
        {
            JVector a = points[mesh.Triangles[i]];
            JVector b = points[mesh.Triangles[i + 1]];
            JVector c = points[mesh.Triangles[i + 2]];
            if (JVector.Cross(b - a, c - a).LengthSquared() < 1e-12f)
                continue;
            sources.Add(i);
            soup.Add(new JTriangle(a, b, c));
        }
        var surface = new TriangleMesh(CollectionsMarshal.AsSpan(soup), ignoreDegenerated: false);
        for (int i = 0; i < soup.Count; i++)
            Shapes.Add(new TriangleOfMesh(this, surface, i));
    }

    /// <summary>Converts a point of the mesh into the space of the body.</summary>
    internal Vector3 Place(Vector3 point) => built.middle + Vector3.Transform(point * built.scale, built.turn);
}
