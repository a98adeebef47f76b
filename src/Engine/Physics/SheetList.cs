using Jitter2.Dynamics;

namespace Dunefall.Engine.Physics;

/// <summary>The two-sided triangles of a mesh collider. When the mesh changes, triangles that are no longer needed are
/// moved to where new ones are missing.</summary>
internal sealed class SheetList(MeshCollider collider)
{
    readonly Dictionary<Corners, SheetShape> placed = [];
    readonly List<(Corners corners, int source)> missing = [];
    readonly Stack<SheetShape> spare = [];
    int round;

    public void Fit(RigidBody anchor, ColliderMesh? mesh)
    {
        round++;
        missing.Clear();
        if (collider.Shapes.Count == 0)
            placed.Clear();
        for (int i = 0; i + 2 < (mesh?.Triangles.Count ?? 0); i += 3)
            Need(new Corners(Corner(i), Corner(i + 1), Corner(i + 2)), i);
        Move(anchor);
        // A body that leaned against a triangle would still feel it after the triangle has moved.
        Simulation.LoseContacts(anchor);
        foreach (var (corners, source) in missing)
        {
            if (!spare.TryPop(out var shape))
                shape = new SheetShape(collider);
            Put(shape, corners, source);
            collider.Shapes.Add(shape);
            anchor.AddShape(shape, MassInertiaUpdateMode.Preserve);
        }

        Vector3 Corner(int i) => collider.Place(mesh!.Positions[mesh.Triangles[i]]);
    }

    void Need(Corners corners, int source)
    {
        if (placed.TryGetValue(corners, out var shape))
        {
            shape.NeededBy = round;
            shape.Source = source;
        }
        else if (Vector3.Cross(corners.B - corners.A, corners.C - corners.A).LengthSquared() > 1e-12f)
            missing.Add((corners, source));
    }

    /// <summary>Moves triangles that are no longer needed to where new ones are missing,
    /// and stores the rest for later.</summary>
    void Move(RigidBody anchor)
    {
        var shapes = collider.Shapes;
        for (int i = shapes.Count - 1; i >= 0; i--)
        {
            var shape = (SheetShape)shapes[i];
            if (shape.NeededBy == round)
                continue;
            placed.Remove(shape.Corners);
            if (missing.Count > 0)
            {
                Put(shape, missing[^1].corners, missing[^1].source);
                missing.RemoveAt(missing.Count - 1);
                Simulation.World.DynamicTree.Update(shape);
                continue;
            }
            anchor.RemoveShape(shape, MassInertiaUpdateMode.Preserve);
            shapes[i] = shapes[^1];
            shapes.RemoveAt(shapes.Count - 1);
            spare.Push(shape);
        }
    }

    void Put(SheetShape shape, Corners corners, int source)
    {
        shape.Corners = corners;
        shape.Source = source;
        shape.NeededBy = round;
        placed[corners] = shape;
    }
}
