namespace Dunefall.Game.Core.Search;

public static class AIUtilities
{
    const float MinSightMetres = 0.1f;

    /// <summary>Returns true if a figure sees a point, no matter how high the point lies. <paramref name="radius"/> is
    /// the range of sight in metres, and <paramref name="visionAngle"/> the whole width of the field of view in
    /// degrees.</summary>
    public static bool InVision(Vector3 selfPosition, Vector3 selfForward, Vector3 targetPosition, float radius,
        float visionAngle)
    {
        var offset = (targetPosition - selfPosition) with { Y = 0 };
        float distance = offset.Length();
        return distance > MinSightMetres && distance < radius && Angles.Between(selfForward, offset) < visionAngle / 2;
    }
}
