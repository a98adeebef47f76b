using Jitter2.Collision.Shapes;

namespace Dunefall.Engine.Physics;

/// <summary>A triangle of a mesh collider, solid only from its front.</summary>
internal sealed class TriangleOfMesh(Collider owner, TriangleMesh mesh, int index) : TriangleShape(mesh, index),
    IColliderShape
{
    public Collider Owner { get; } = owner;

    public Corners InWorld
    {
        get
        {
            GetWorldVertices(out var a, out var b, out var c);
            return new Corners(a, b, c);
        }
    }
}
