using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Dunefall.Engine.Physics;

/// <summary>Tests the shapes of colliders against points, rays and each other, in world space.</summary>
internal static class Geometry
{
    /// <summary>Smallest radius in metres that the tests can handle.</summary>
    const float MinRadius = 1e-4f;

    /// <summary>Returns the point of the shape that is closest to the given one. A point inside
    /// the shape is returned as it is.</summary>
    public static Vector3 ClosestPoint(RigidBodyShape shape, Vector3 point)
    {
        if (shape is RoundedBoxShape rounded)
            return rounded.ClosestPoint(point);
        var (position, rotation) = Pose(shape);
        return NarrowPhase.Distance(SupportPrimitives.CreatePoint(), shape, JQuaternion.Identity, rotation,
            point, position,
            out _, out var closest, out _, out _) ? closest : point;
    }

    public static bool OverlapsSphere(RigidBodyShape shape, Vector3 center, float radius)
    {
        if (shape is RoundedBoxShape rounded)
            return rounded.IsWithin(radius, center);
        var (position, rotation) = Pose(shape);
        return NarrowPhase.Overlap(SupportPrimitives.CreateSphere(MathF.Max(radius, MinRadius)), shape,
            JQuaternion.Identity, rotation, center, position);
    }

    public static bool OverlapsBox(RigidBodyShape shape, Vector3 center, Vector3 extents, Quaternion turn)
    {
        var (position, rotation) = Pose(shape);
        return NarrowPhase.Overlap(SupportPrimitives.CreateBox(extents), shape, turn, rotation, center, position);
    }

    public static bool Overlap(RigidBodyShape a, RigidBodyShape b)
    {
        if (a is RoundedBoxShape ball && ball.IsSphere(out var center, out float radius))
            return OverlapsSphere(b, center, radius);
        if (b is RoundedBoxShape other && other.IsSphere(out center, out radius))
            return OverlapsSphere(a, center, radius);
        var (positionA, rotationA) = Pose(a);
        var (positionB, rotationB) = Pose(b);
        return NarrowPhase.Overlap(a, b, rotationA, rotationB, positionA, positionB);
    }

    /// <summary>Tests where a ray meets a shape. The direction must have length 1. A shape that
    /// contains the origin doesn't count.</summary>
    public static bool Raycast(RigidBodyShape shape, Vector3 origin, Vector3 direction, out RayHit hit)
    {
        hit = default;
        if (shape is TriangleOfMesh or SheetShape)
        {
            var corners = shape is SheetShape sheet ? sheet.InWorld : ((TriangleOfMesh)shape).InWorld;
            if (!corners.Meets(origin, direction, shape is SheetShape, out float away, out var side, out var weights))
                return false;
            var owner = (MeshCollider)((IColliderShape)shape).Owner;
            hit = new RayHit(owner, origin + direction * away, side, away, owner.TextureCoordinate(shape, weights));
            return true;
        }
        if (shape is RoundedBoxShape rounded && rounded.IsWithin(0, origin))
            return false;
        if (!shape.RayCast(origin, direction, out var normal, out float distance) || (Vector3)normal == Vector3.Zero)
            return false;
        hit = new RayHit(((IColliderShape)shape).Owner, origin + direction * distance, normal, distance);
        return true;
    }

    /// <summary>Tests where a flying ball meets a shape. The direction must have length 1.</summary>
    public static bool SphereCast(RigidBodyShape shape, Vector3 origin, float radius, Vector3 direction, out RayHit hit)
    {
        hit = default;
        if (shape is RoundedBoxShape rounded)
            return rounded.SphereCast(origin, radius, direction, out hit);
        var (position, rotation) = Pose(shape);
        if (!NarrowPhase.Sweep(SupportPrimitives.CreateSphere(radius), shape, JQuaternion.Identity, rotation,
            origin, position,
                direction, JVector.Zero, out _, out var point, out var normal,
                out float distance) || (Vector3)normal == Vector3.Zero)
            return false;
        hit = new RayHit(((IColliderShape)shape).Owner, point, -(Vector3)normal, distance);
        return true;
    }

    static (JVector position, JQuaternion rotation) Pose(RigidBodyShape shape) =>
        (shape.RigidBody!.Position, shape.RigidBody.Orientation);
}
