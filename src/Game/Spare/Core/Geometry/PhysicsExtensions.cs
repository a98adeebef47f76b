using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Spare.Core.Geometry;

/// <summary>Tests whether colliders contain a point, and moves bodies over the surface of colliders.</summary>
public static class PhysicsExtensions
{
    const float ProbeRadiusMetres = 0.1f;
    const float MetresAboveGround = 0.5f;

    /// <summary>Returns true if the point lies inside the collider or on its surface.</summary>
    public static bool IsInsideCollider(this Collider collider, Vector3 point) =>
        Vector3.DistanceSquared(collider.ClosestPoint(point), point) < 1e-10f;

    /// <summary>Finds the ground below the place that the body would reach in this frame. Returns false if there is no
    /// ground, or if something in <paramref name="blockLayer"/> occupies the place.</summary>
    public static bool GetRaycastDownAtNewPosition(this Rigidbody body, Vector3 movementDirection, float speed,
        LayerMask colliderLayer, LayerMask? blockLayer, out RayHit hit)
    {
        var place = body.Position + movementDirection * speed * GameTime.deltaTime;
        hit = default;
        if (blockLayer is { } blocking && PhysicsWorld.IsAnyInSphere(place, ProbeRadiusMetres, blocking))
            return false;
        return PhysicsWorld.Raycast(place, -body.transform.Up, out hit, layers: colliderLayer);
    }

    /// <summary>Moves the body over the ground and tilts it like the slope on which it stands.</summary>
    public static void MoveRigidbodyAlongCollider(this Rigidbody body, Vector3 movementDirection, float speed,
        LayerMask colliderLayer, LayerMask? blockLayer = null)
    {
        if (body.GetRaycastDownAtNewPosition(movementDirection, speed, colliderLayer, blockLayer, out var hit))
            Place(body, hit, Angles.FromTo(Vector3.UnitY, hit.Normal));
    }

    /// <summary>Moves the body over the ground and tilts it smoothly to each slope. The caller keeps
    /// <paramref name="refDampedEuler"/>, the speed of the turn, from one call to the next. Returns false if the body
    /// can't move.</summary>
    public static bool MoveRigidbodyAlongColliderWithDamping(this Rigidbody body, Vector3 movementDirection,
        float speed, LayerMask colliderLayer, ref Vector3 refDampedEuler, float smoothTime,
        LayerMask? blockLayer = null)
    {
        if (!body.GetRaycastDownAtNewPosition(movementDirection, speed, colliderLayer, blockLayer, out var hit))
            return false;
        var goal = Angles.ToEuler(Angles.FromTo(Vector3.UnitY, hit.Normal));
        var euler =
            VectorUtilities.SmoothDampEulerAngle(Angles.ToEuler(body.Rotation), goal, ref refDampedEuler, smoothTime);
        Place(body, hit, Angles.FromEuler(euler));
        return true;
    }

    static void Place(Rigidbody body, in RayHit hit, Quaternion rotation)
    {
        body.MoveRotation(rotation);
        body.Position = hit.Point + MetresAboveGround * hit.Normal;
    }
}
