using System;
using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Dunefall.Engine.Physics;

/// One triangle of a mesh collider, solid from its front.
internal sealed class TriangleOfMesh(Collider owner, TriangleMesh mesh, int index) : TriangleShape(mesh, index), IColliderShape
{
    public Collider Owner { get; } = owner;

    /// Its edges belong to it. The weights say how near the hit is to the second and third corner.
    public bool Meets(Vector3 origin, Vector3 direction, out float distance, out Vector3 normal, out Vector2 weights)
    {
        const float slack = 1e-5f;
        (distance, normal, weights) = (0, default, default);
        GetWorldVertices(out var a, out var b, out var c);
        Vector3 corner = a, toB = b - a, toC = c - a;
        normal = Vector3.Cross(toB, toC);
        float towards = -Vector3.Dot(direction, normal);
        if (towards <= 0)
            return false;
        var from = origin - corner;
        distance = Vector3.Dot(from, normal) / towards;
        var aside = Vector3.Cross(from, direction);
        weights = new Vector2(Vector3.Dot(toC, aside), -Vector3.Dot(toB, aside)) / towards;
        normal = Vector3.Normalize(normal);
        return distance >= 0 && weights.X >= -slack && weights.Y >= -slack && weights.X + weights.Y <= 1 + slack;
    }
}
