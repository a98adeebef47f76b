using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using Dunefall.Engine.Mathematics;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Dunefall.Engine.Physics;

/// <summary>Any surface made of triangles. Its mesh may be replaced at any time, and who is in touch with it stays
/// so.</summary>
public sealed class MeshCollider : Collider
{
    static readonly List<JTriangle> soup = [];

    /// <summary>For each triangle in the simulation its place in the mesh's list.</summary>
    readonly List<int> sources = [];
    readonly SheetList sheets;
    (Vector3 middle, Quaternion turn, Vector3 scale, bool isTrigger) built;
    bool isOutdated;

    public MeshCollider() => sheets = new SheetList(this);

    /// <summary>Setting the same mesh again takes over what has changed in it.</summary>
    public ColliderMesh? mesh { get; set { field = value; Rebuild(); } }

    /// <summary>The tightest hull round the mesh in place of its surface.</summary>
    public bool convex { get; set { if (field != value) { field = value; Rebuild(); } } }

    /// <summary>Solid from behind, too. Such a mesh can be refilled often: only what has changed in it costs
    /// anything.</summary>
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

    /// <summary>From the mesh to the body.</summary>
    internal Vector3 Place(Vector3 point) => built.middle + Vector3.Transform(point * built.scale, built.turn);
}
