using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Dunefall.Engine.Physics;

/// <summary>The smallest convex shape around some points, which may lie in one plane.</summary>
internal sealed class HullShape(Collider owner, ReadOnlySpan<JVector> points) : RigidBodyShape, IColliderShape
{
    readonly VertexSupportMap corners = new(points);

    public Collider Owner { get; } = owner;

    public override void SupportMap(in JVector direction, out JVector result) =>
        corners.SupportMap(direction, out result);
    public override void GetCenter(out JVector point) => corners.GetCenter(out point);
}
