using Dunefall.Engine.Physics;

namespace Dunefall.Game.Spare.Core.Contacts;

/// <summary>Reports what a sphere would hit if it moved in a direction.</summary>
public sealed class SphereSweepHandler : QueryHandler<RayHit>
{
    public float radius;
    public float distance;

    /// <summary>Where the sphere starts, in the object's own coordinates. <see cref="direction"/> is in these
    /// coordinates, too.</summary>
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
