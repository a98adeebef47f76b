using System;
using System.Numerics;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Engine.Physics;

/// Moves the bodies of the running scene, tells triggers who comes and goes, and answers what is where.
/// Triggers are found like solids, and without a choice of layers all are searched.
public static class PhysicsWorld
{
    /// What the ray meets first. Colliders that contain its origin don't count.
    public static bool Raycast(Vector3 origin, Vector3 direction, out RayHit hit, float distance = float.PositiveInfinity, LayerMask? layers = null)
    {
        hit = default;
        return false;
    }

    /// Everything on the ray, nearest first, one hit for each collider. Returns how many hits were written.
    public static int RaycastAll(Vector3 origin, Vector3 direction, Span<RayHit> hits, float distance = float.PositiveInfinity, LayerMask? layers = null) => 0;

    /// What a flying ball meets first.
    public static bool SphereCast(Vector3 origin, float radius, Vector3 direction, out RayHit hit, float distance = float.PositiveInfinity, LayerMask? layers = null)
    {
        hit = default;
        return false;
    }

    public static int SphereCastAll(Vector3 origin, float radius, Vector3 direction, Span<RayHit> hits, float distance = float.PositiveInfinity, LayerMask? layers = null) => 0;

    /// Writes the colliders in order of their age, leaves the rest of the buffer as it was and returns how many there are.
    public static int OverlapSphere(Vector3 center, float radius, Span<Collider> found, LayerMask? layers = null) => 0;

    public static int OverlapBox(Vector3 center, Vector3 extents, Quaternion rotation, Span<Collider> found, LayerMask? layers = null) => 0;

    public static bool IsAnyInSphere(Vector3 center, float radius, LayerMask? layers = null) => false;

    public static bool Overlaps(Collider a, Collider b) => false;

    internal static void Step(float seconds) { }
}
