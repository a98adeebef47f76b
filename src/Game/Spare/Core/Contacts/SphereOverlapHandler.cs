/*
 * Supplies the sphere query and the event, while QueryHandler decides when to search and which
 * array to report. Listeners get null only if returnNull is set.
 */
using Dunefall.Engine.Physics;

namespace Dunefall.Game.Spare.Core.Contacts;

/// <summary>Reports which colliders are inside a sphere.</summary>
public sealed class SphereOverlapHandler : QueryHandler<Collider>
{
    /// <summary>Metres, independent of the object's scale.</summary>
    public float radius;
    /// <summary>
    /// In the object's own coordinates, so the centre follows its movement, unlike the radius,
    /// which stays unscaled.
    /// </summary>
    public Vector3 offset;
    public float sphereCastRefreshRate;

    public event Action<Collider[]?>? onSphereOverlap;

    protected override float RefreshRate => sphereCastRefreshRate;

    protected override int Look(Span<Collider> found) =>
        PhysicsWorld.OverlapSphere(transform.Point(offset), radius, found, layers);

    protected override void Tell(Collider[]? result) => onSphereOverlap?.Invoke(result);
}
