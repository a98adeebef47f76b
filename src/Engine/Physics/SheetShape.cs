using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Dunefall.Engine.Physics;

/// <summary>A flat triangle that is solid from both sides. It can be moved to another place.</summary>
internal sealed class SheetShape(Collider owner) : RigidBodyShape, IColliderShape
{
    public Collider Owner { get; } = owner;
    public Corners Corners { get; set; }

    /// <summary>Index in the mesh's triangle list at which this triangle begins.</summary>
    public int Source { get; set; }

    /// <summary>Number of the last change of its collider in which this triangle was still needed.</summary>
    public int NeededBy { get; set; }

    public override void SupportMap(in JVector direction, out JVector result)
    {
        var (a, b, c) = Corners;
        Vector3 towards = direction;
        float towardsA = Vector3.Dot(a, towards);
        float towardsB = Vector3.Dot(b, towards);
        float towardsC = Vector3.Dot(c, towards);
        if (towardsA >= towardsB && towardsA >= towardsC)
            result = a;
        else
            result = towardsB >= towardsC ? b : c;
    }

    public override void GetCenter(out JVector point) => point = (Corners.A + Corners.B + Corners.C) / 3;

    public override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box)
    {
        Quaternion turn = orientation;
        Vector3 a = Vector3.Transform(Corners.A, turn);
        Vector3 b = Vector3.Transform(Corners.B, turn);
        Vector3 c = Vector3.Transform(Corners.C, turn);
        box = new JBoundingBox(position + (JVector)Vector3.Min(a, Vector3.Min(b, c)),
            position + (JVector)Vector3.Max(a, Vector3.Max(b, c)));
    }

    public Corners InWorld
    {
        get
        {
            Vector3 place = RigidBody!.Position;
            Quaternion turn = RigidBody.Orientation;
            return new Corners(
                place + Vector3.Transform(Corners.A, turn),
                place + Vector3.Transform(Corners.B, turn),
                place + Vector3.Transform(Corners.C, turn));
        }
    }

    /// <summary>Direction in which one of the triangle's two sides faces.</summary>
    public Vector3 WorldNormal =>
        Vector3.Transform(Vector3.Normalize(Vector3.Cross(Corners.B - Corners.A, Corners.C - Corners.A)),
            RigidBody!.Orientation);
}
