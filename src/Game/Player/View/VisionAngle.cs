namespace Dunefall.Game.Player.View;

/// <summary>Tells whether a place is in front of a character, as seen from above.</summary>
public sealed class VisionAngle : Component
{
    /// <summary>Full angle of the field of view, in degrees. At 360 the character also sees what is exactly behind
    /// it.</summary>
    public float visionAngle = 45;

    public void SetAngle(float angle) => visionAngle = angle;

    public bool InVision(Transform target) => InVision(target.Position);
    public bool InVision(Vector3 targetPosition) => InVision(transform.Forward, targetPosition);
    public bool InVision(Bounds bounds) => InVision(Vector3.Clamp(transform.Position, bounds.Min, bounds.Max));
    public bool InVision(Vector3 direction, Vector3 targetPosition) =>
        InVision(transform.Position, direction, targetPosition);

    public bool InVision(Vector3 selfPosition, Vector3 selfForward, Vector3 targetPosition)
    {
        var offset = targetPosition - selfPosition;
        offset.Y = 0;
        if (offset.Length() <= 0.001f)
            return false;
        return visionAngle >= 360 || Angles.Between(offset, selfForward) < visionAngle * 0.5f;
    }
}
