using Dunefall.Engine.Physics;

namespace Dunefall.Game.Spare.Core.Contacts;

/// <summary>Reports which colliders are inside a box. The box moves, turns and scales with the object.</summary>
public sealed class BoxOverlapHandler : QueryHandler<Collider>
{
    public Vector3 boundsSize;
    public Vector3 boundsOffset;
    public float boxCastRefreshRate;

    public event Action<Collider[]?>? onBoxOverlap;

    /// <summary>The colliders that were reported last.</summary>
    public Collider[]? OverlappedColliders { get; set; }

    protected override float RefreshRate => boxCastRefreshRate;

    /// <summary>Returns the box in world coordinates, but without the object's rotation and scale.</summary>
    public Bounds GetBounds() => new(transform.Point(boundsOffset), boundsSize / 2);

    protected override int Look(Span<Collider> found) =>
        PhysicsWorld.OverlapBox(transform.Point(boundsOffset), boundsSize * transform.Scale / 2, transform.Rotation,
            found, layers);

    protected override void Tell(Collider[]? result)
    {
        OverlappedColliders = result;
        onBoxOverlap?.Invoke(result);
    }
}
