namespace Dunefall.Engine.Physics;

/// Any surface made of triangles. Its mesh may be replaced at any time, and who is in touch with it stays so.
public sealed class MeshCollider : Collider
{
    public ColliderMesh? mesh { get; set; }

    /// The tightest hull round the mesh in place of its surface.
    public bool convex { get; set; }

    /// Solid from behind, too.
    public bool isTwoSided { get; set; }
}
