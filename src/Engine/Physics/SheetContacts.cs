using System;
using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Dunefall.Engine.Physics;

/// <summary>Whoever slides along a wall made of many sheets feels one smooth face: each pushes only straight away from
/// itself.</summary>
internal sealed class SheetContacts : INarrowPhaseFilter
{
    /// <summary>Who meets a sheet so much from the side touches only its rim, and the neighbour holds him.</summary>
    const float RimOnly = 0.3f;

    readonly TriangleEdgeCollisionFilter others = new();

    public bool Filter(RigidBodyShape shapeA, RigidBodyShape shapeB, ref JVector pointA, ref JVector pointB,
        ref JVector normal, ref float penetration)
    {
        if ((shapeA as SheetShape ?? shapeB as SheetShape) is not { } sheet)
            return others.Filter(shapeA, shapeB, ref pointA, ref pointB, ref normal, ref penetration);
        var face = sheet.WorldNormal;
        float along = Vector3.Dot(face, normal);
        if (MathF.Abs(along) < RimOnly)
            return false;
        face *= MathF.Sign(along);
        pointA = pointB + (JVector)(face * Vector3.Dot(face, pointA - pointB));
        normal = face;
        penetration *= MathF.Abs(along);
        return true;
    }
}
