using System.Numerics;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Game.Core.Search;

public static class AIUtilities
{
    const float Blind = 0.1f;

    /// <summary>Whether somebody sees a point, however high it lies. The angle is the whole cone's, in
    /// degrees.</summary>
    public static bool InVision(Vector3 selfPosition, Vector3 selfForward, Vector3 targetPosition, float radius,
        float visionAngle)
    {
        var way = (targetPosition - selfPosition) with { Y = 0 };
        float distance = way.Length();
        return distance > Blind && distance < radius && Angles.Between(selfForward, way) < visionAngle / 2;
    }
}
