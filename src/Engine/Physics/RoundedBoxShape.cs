using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Dunefall.Engine.Physics;

/// <summary>A box with round edges, placed anywhere on its body. Without rounding it is a plain box, without size a
/// sphere, and with height alone a capsule.</summary>
internal sealed class RoundedBoxShape(Collider owner) : RigidBodyShape, IColliderShape
{
    /// <summary>Distance in metres below which a flying ball counts as touching the shape.</summary>
    const float Touching = 1e-4f;

    const int MostSteps = 32;

    Vector3 half;
    float radius;
    Vector3 middle;
    Quaternion turn = Quaternion.Identity;

    public Collider Owner { get; } = owner;

    /// <summary>Changes size and place of the box. Returns false if nothing has changed.</summary>
    public bool Fit(Vector3 newHalf, float newRadius, Vector3 newMiddle, Quaternion newTurn)
    {
        if (half == newHalf && radius == newRadius && middle == newMiddle && turn == newTurn)
            return false;
        half = newHalf;
        radius = newRadius;
        middle = newMiddle;
        turn = newTurn;
        return true;
    }

    /// <summary>Returns the point of the box that is closest to the given one, both in the world. A point inside
    /// the box is returned as it is.</summary>
    public Vector3 ClosestPoint(Vector3 point)
    {
        var (position, rotation) = Pose();
        var local = Vector3.Transform(point - position, Quaternion.Conjugate(rotation));
        var core = Vector3.Clamp(local, -half, half);
        float away = Vector3.Distance(local, core);
        return away <= radius ? point : position + Vector3.Transform(core + (local - core) * (radius / away), rotation);
    }

    public bool IsWithin(float distance, Vector3 point)
    {
        var (position, rotation) = Pose();
        var local = Vector3.Transform(point - position, Quaternion.Conjugate(rotation));
        float reach = distance + radius;
        return Vector3.DistanceSquared(local, Vector3.Clamp(local, -half, half)) <= reach * reach;
    }

    /// <summary>Returns true if the box is a sphere, and its centre and radius.</summary>
    public bool IsSphere(out Vector3 center, out float size)
    {
        center = Pose().position;
        size = radius;
        return half == Vector3.Zero;
    }

    /// <summary>Finds the point where a flying ball hits the shape. Returns false if the ball misses the shape or
    /// touches it from the start. The direction must have length 1.</summary>
    public bool SphereCast(Vector3 origin, float ball, Vector3 direction, out RayHit hit)
    {
        var (position, rotation) = Pose();
        var back = Quaternion.Conjugate(rotation);
        var from = Vector3.Transform(origin - position, back);
        var localDirection = Vector3.Transform(direction, back);
        float distance = 0;
        hit = default;
        // The shape is convex, so the gap to a ball that flies straight closes more and more slowly. Each step moves
        // the ball as far as its current speed would need to close the gap, which never takes it into the shape.
        for (int i = 0; i < MostSteps; i++)
        {
            var core = Vector3.Clamp(from + distance * localDirection, -half, half);
            var away = from + distance * localDirection - core;
            float length = away.Length();
            float gap = length - radius - ball;
            if (gap < Touching)
            {
                var normal = Vector3.Transform(away / length, rotation);
                var point = position + Vector3.Transform(core, rotation) + normal * radius;
                hit = new RayHit(Owner, point, normal, distance);
                return i > 0;
            }
            float speed = -Vector3.Dot(away, localDirection) / length;
            if (speed <= 0)
                return false;
            distance += gap / speed;
        }
        return false;
    }

    public override void SupportMap(in JVector direction, out JVector result)
    {
        var local = Vector3.Transform(direction, Quaternion.Conjugate(turn));
        var corner = Vector3.CopySign(half, local);
        float length = local.Length();
        if (radius > 0 && length > 0)
            corner += local * (radius / length);
        result = middle + Vector3.Transform(corner, turn);
    }

    public override void GetCenter(out JVector point) => point = middle;

    public override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box)
    {
        Quaternion rotation = (Quaternion)orientation * turn;
        Vector3 center = position + Vector3.Transform(middle, orientation);
        var reach = new Vector3(radius)
            + Vector3.Abs(Vector3.Transform(new Vector3(half.X, 0, 0), rotation))
            + Vector3.Abs(Vector3.Transform(new Vector3(0, half.Y, 0), rotation))
            + Vector3.Abs(Vector3.Transform(new Vector3(0, 0, half.Z), rotation));
        box = new JBoundingBox(center - reach, center + reach);
    }

    public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        if (radius > 0)
            return base.LocalRayCast(origin, direction, out normal, out lambda);
        normal = default;
        lambda = 0;
        var back = Quaternion.Conjugate(turn);
        var from = Vector3.Transform((Vector3)origin - middle, back);
        var localDirection = Vector3.Transform(direction, back);
        float enter = float.NegativeInfinity;
        float leave = float.PositiveInfinity;
        var side = Vector3.Zero;
        for (int axis = 0; axis < 3; axis++)
        {
            if (localDirection[axis] == 0)
            {
                if (MathF.Abs(from[axis]) > half[axis])
                    return false;
                continue;
            }
            float sign = MathF.Sign(localDirection[axis]);
            float near = (-sign * half[axis] - from[axis]) / localDirection[axis];
            if (near > enter)
            {
                enter = near;
                side = Vector3.Zero;
                side[axis] = -sign;
            }
            leave = MathF.Min(leave, (sign * half[axis] - from[axis]) / localDirection[axis]);
        }
        if (enter > leave || leave < 0)
            return false;
        if (enter >= 0)
        {
            normal = Vector3.Transform(side, turn);
            lambda = enter;
        }
        return true;
    }

    (Vector3 position, Quaternion rotation) Pose()
    {
        Quaternion orientation = RigidBody!.Orientation;
        return (RigidBody.Position + Vector3.Transform(middle, orientation), orientation * turn);
    }
}
