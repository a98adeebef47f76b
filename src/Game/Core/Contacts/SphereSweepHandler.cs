using System;
using System.Numerics;
using Dunefall.Engine.Physics;

namespace Dunefall.Game.Core.Contacts;

/// Tells what a ball would meet on its way.
public sealed class SphereSweepHandler : QueryHandler<RayHit>
{
    public float radius;
    public float distance;

    /// Both as the object sees them.
    public Vector3 offset;
    public Vector3 direction;
    public float sphereCastRefreshRate;

    public event Action<RayHit[]?>? onSphereSweep;

    protected override float RefreshRate => sphereCastRefreshRate;

    protected override int Look(Span<RayHit> found) =>
        PhysicsWorld.SphereCastAll(transform.Point(offset), radius, transform.Direction(direction), found, distance, layers);

    protected override void Tell(RayHit[]? result) => onSphereSweep?.Invoke(result);
}
