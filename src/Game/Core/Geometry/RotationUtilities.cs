using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Geometry;

/// <summary>Turns objects smoothly and limits angles. Angles are in degrees.</summary>
public static class RotationUtilities
{
    /// <summary>Turns <paramref name="rot"/> smoothly towards the target, the shorter way round. The caller keeps
    /// <paramref name="derivative"/>, the velocity, from one call to the next.</summary>
    public static Quaternion QuaternionSmoothDamp(Quaternion rot, Quaternion target, ref Quaternion derivative,
        float time)
    {
        float passed = GameTime.deltaTime;
        if (passed <= 0)
            return rot;
        if (Quaternion.Dot(rot, target) <= 0)
            target = -target;
        var damped = new Vector4(
            Smooth.Damp(rot.X, target.X, ref derivative.X, time, passed),
            Smooth.Damp(rot.Y, target.Y, ref derivative.Y, time, passed),
            Smooth.Damp(rot.Z, target.Z, ref derivative.Z, time, passed),
            Smooth.Damp(rot.W, target.W, ref derivative.W, time, passed));
        float length = damped.Length();
        if (length <= 0.00001f)
            return default;
        damped /= length;
        var velocity = new Vector4(derivative.X, derivative.Y, derivative.Z, derivative.W);
        velocity -= damped * Vector4.Dot(velocity, damped);
        derivative = new Quaternion(velocity.X, velocity.Y, velocity.Z, velocity.W);
        return new Quaternion(damped.X, damped.Y, damped.Z, damped.W);
    }

    /// <summary>Limits an angle to the arc from <paramref name="min"/> to <paramref name="max"/>. The result is between
    /// 0 and 360.</summary>
    public static float ClampAngle(float angle, float min, float max)
    {
        angle = Around(angle);
        min = Around(min);
        max = Around(max);
        if (!IsPast(angle, min))
            angle = min;
        if (!IsPast(max, angle))
            angle = max;
        return angle;
    }

    /// <summary>Returns the same direction as an angle of at most 180, so 190 becomes −170. Negative angles stay
    /// negative.</summary>
    public static float GetLimitedAngle(float eulerAngle)
    {
        float rest = eulerAngle % 360;
        return rest > 180 ? rest - 360 : rest;
    }

    static float Around(float angle) => Math.Clamp(angle - MathF.Floor(angle / 360) * 360, 0, 360);

    /// <summary>Returns true if the angle lies beyond the limit by less than half a turn. Both are between 0 and
    /// 360.</summary>
    static bool IsPast(float angle, float limit)
    {
        bool isAngleFolded = angle > 180;
        bool isLimitFolded = limit > 180;
        if (isAngleFolded)
            angle -= 180;
        if (isLimitFolded)
            limit -= 180;
        return isAngleFolded != isLimitFolded ? angle < limit : angle > limit;
    }
}
