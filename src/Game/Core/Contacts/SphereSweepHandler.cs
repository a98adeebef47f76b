using System;
using System.Numerics;
using Dunefall.Engine.Physics;

namespace Dunefall.Game.Core.Contacts;

/// <summary>Tells what a ball would meet on its way.</summary>
public sealed class SphereSweepHandler : QueryHandler<RayHit>
{
    public float radius;
    public float distance;

    /// <summary>Both as the object sees them.</summary>
    public Vector3 offset;
    public Vector3 direction;
    public float sphereCastRefreshRate;

    public event Action<RayHit[]?>? onSphereSweep;

    protected override float RefreshRate => sphereCastRefreshRate;

    protected override int Look(Span<RayHit> found) =>
        PhysicsWorld.SphereCastAll(transform.Point(offset), radius, transform.Direction(direction), found,
            distance, layers);

    protected override void Tell(RayHit[]? result) => onSphereSweep?.Invoke(result);
}
