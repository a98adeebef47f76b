namespace Dunefall.Engine.Mathematics;

/// <summary>Lets a value follow a target smoothly. It arrives after about <c>smoothTime</c> seconds and never
/// overshoots. The caller keeps the velocity between calls. Nothing moves in a frame without time.</summary>
public static class Smooth
{
    public static float Damp(float current, float target, ref float velocity, float smoothTime, float deltaTime,
        float maxSpeed = float.PositiveInfinity)
    {
        if (deltaTime <= 0)
            return current;
        smoothTime = MathF.Max(0.0001f, smoothTime);
        float omega = 2 / smoothTime;
        float x = omega * deltaTime;
        float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        float reach = maxSpeed * smoothTime;
        float change = Math.Clamp(current - target, -reach, reach);
        float goal = current - change;
        float pull = (velocity + omega * change) * deltaTime;
        velocity = (velocity - omega * pull) * decay;
        float result = goal + (change + pull) * decay;
        if (target - current > 0 == result > target)
        {
            result = target;
            velocity = 0;
        }
        return result;
    }

    public static Vector2 Damp(
        Vector2 current,
        Vector2 target,
        ref Vector2 velocity,
        float smoothTime,
        float deltaTime,
        float maxSpeed = float.PositiveInfinity) => new(
        Damp(current.X, target.X, ref velocity.X, smoothTime, deltaTime, maxSpeed),
        Damp(current.Y, target.Y, ref velocity.Y, smoothTime, deltaTime, maxSpeed));

    public static Vector3 Damp(Vector3 current, Vector3 target, ref Vector3 velocity, float smoothTime,
        float deltaTime) => new(
        Damp(current.X, target.X, ref velocity.X, smoothTime, deltaTime),
        Damp(current.Y, target.Y, ref velocity.Y, smoothTime, deltaTime),
        Damp(current.Z, target.Z, ref velocity.Z, smoothTime, deltaTime));

    /// <summary>Follows an angle in degrees, the shorter way round.</summary>
    public static float DampAngle(float current, float target, ref float velocity, float smoothTime, float deltaTime) =>
        Damp(current, current + Angles.Difference(current, target), ref velocity, smoothTime, deltaTime);
}
