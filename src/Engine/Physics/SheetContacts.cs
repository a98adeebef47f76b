using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Dunefall.Engine.Physics;

/// <summary>Makes a wall of many flat triangles feel like one smooth surface: each triangle pushes only straight away
/// from its face, so nothing catches on the edges between them.</summary>
internal sealed class SheetContacts : INarrowPhaseFilter
{
    /// <summary>A contact that agrees less than this with the face's direction (1 is straight on) touches only the
    /// triangle's edge. It is ignored, because the neighbouring triangle stops the body there.</summary>
    const float MinAgreement = 0.3f;

    readonly TriangleEdgeCollisionFilter others = new();

    public bool Filter(RigidBodyShape shapeA, RigidBodyShape shapeB, ref JVector pointA, ref JVector pointB,
        ref JVector normal, ref float penetration)
    {
        if ((shapeA as SheetShape ?? shapeB as SheetShape) is not { } sheet)
            return others.Filter(shapeA, shapeB, ref pointA, ref pointB, ref normal, ref penetration);
        var face = sheet.WorldNormal;
        float along = Vector3.Dot(face, normal);
        if (MathF.Abs(along) < MinAgreement)
            return false;
        face *= MathF.Sign(along);
        pointA = pointB + (JVector)(face * Vector3.Dot(face, pointA - pointB));
        normal = face;
        penetration *= MathF.Abs(along);
        return true;
    }
}
