using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Geometry;

/// <summary>Probes of colliders, and moving a body over their surface.</summary>
public static class PhysicsExtensions
{
    const float ProbeRadius = 0.1f;
    const float HeightAboveGround = 0.5f;

    /// <summary>The surface counts as inside.</summary>
    public static bool IsInsideCollider(this Collider collider, Vector3 point) =>
        Vector3.DistanceSquared(collider.ClosestPoint(point), point) < 1e-10f;

    /// <summary>What lies below the place that the body reaches in this frame; nothing when something there blocks
    /// it.</summary>
    public static bool GetRaycastDownAtNewPosition(this Rigidbody body, Vector3 movementDirection, float speed,
        LayerMask colliderLayer, LayerMask? blockLayer, out RayHit hit)
    {
        var place = body.Position + movementDirection * speed * GameTime.deltaTime;
        hit = default;
        if (blockLayer is { } blocking && PhysicsWorld.IsAnyInSphere(place, ProbeRadius, blocking))
            return false;
        return PhysicsWorld.Raycast(place, -body.transform.Up, out hit, layers: colliderLayer);
    }

    /// <summary>Moves it over the ground, upright on each slope.</summary>
    public static void MoveRigidbodyAlongCollider(this Rigidbody body, Vector3 movementDirection, float speed,
        LayerMask colliderLayer, LayerMask? blockLayer = null)
    {
        if (body.GetRaycastDownAtNewPosition(movementDirection, speed, colliderLayer, blockLayer, out var hit))
            Place(body, hit, Angles.FromTo(Vector3.UnitY, hit.Normal));
    }

    /// <summary>The same with a soft turn, whose velocity the caller keeps.</summary>
    public static bool MoveRigidbodyAlongColliderWithDamping(this Rigidbody body,
        Vector3 movementDirection, float speed,
        LayerMask colliderLayer, ref Vector3 refDampedEuler, float smoothTime, LayerMask? blockLayer = null)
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
        body.Position = hit.Point + HeightAboveGround * hit.Normal;
    }
}
