using System;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Dunefall.Engine.Physics;

/// The tightest convex hull round the points of a mesh.
internal sealed class HullShape(Collider owner, ReadOnlySpan<JVector> points) : PointCloudShape(points), IColliderShape
{
    public Collider Owner { get; } = owner;
}
