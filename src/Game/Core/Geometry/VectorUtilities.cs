using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Geometry;

/// <summary>Calculates with points, directions and angles.</summary>
public static class VectorUtilities
{
    const float NearMetres = 0.3f;

    /// <summary>Turns a joystick's direction into a direction on the ground: up on the stick becomes the way the camera
    /// looks.</summary>
    public static Vector3 ApplyCameraRotation(Vector3 inputVector, Vector3 cameraForward)
    {
        var ahead = new Vector3(cameraForward.X, 0, cameraForward.Z);
        return ahead.LengthSquared() > 0
            ? Vector3.Transform(inputVector, Angles.Look(Vector3.Normalize(ahead)))
            : inputVector;
    }

    /// <summary>Interpolates along an arc. <paramref name="axis"/> points from the arc's centre to the midpoint between
    /// start and end.</summary>
    public static Vector3 ArcLerp(Vector3 arcStart, Vector3 arcEnd, Vector3 axis, float t)
    {
        var center = (arcStart + arcEnd) / 2 - axis;
        return center + Slerp(arcStart - center, arcEnd - center, t);
    }

    /// <summary>Returns a random point on the ground within 1 metre of the origin.</summary>
    public static Vector3 GetRandomCircleXZ() => GameRandom.InsideCircle();

    public static Vector3 GetRandomCircleXY()
    {
        var point = GameRandom.InsideCircle();
        return new Vector3(point.X, point.Z, 0);
    }

    /// <summary>Returns a point on a circle around the origin. The angle is in radians.</summary>
    public static Vector3 GetAroundCircleXZ(float angle, float radius) =>
        new(MathF.Cos(angle) * radius, 0, MathF.Sin(angle) * radius);
    public static Vector3 GetAroundCircleXY(float angle, float radius) =>
        new(MathF.Cos(angle) * radius, MathF.Sin(angle) * radius, 0);

    public static Vector3 GetRelativePositionToOrigin(Vector3 originPosition, Quaternion originRotation,
        Vector3 targetWorldPosition) =>
        Vector3.Transform(targetWorldPosition - originPosition, Quaternion.Inverse(originRotation));

    public static Vector3 GetWorldPositionToLocalOrigin(Vector3 originPosition, Quaternion originRotation,
        Vector3 targetLocalPosition) =>
        originPosition + Vector3.Transform(targetLocalPosition, originRotation);

    public static Vector3 NearestPointOnFiniteLine(Vector3 start, Vector3 end, Vector3 point)
    {
        var direction = end - start;
        float length = direction.Length();
        if (length <= 0.00001f)
            return start;
        direction /= length;
        return start + direction * Math.Clamp(Vector3.Dot(point - start, direction), 0, length);
    }

    /// <summary>Turns each angle smoothly, the shorter way round. The caller keeps <paramref name="refEuler"/>, the
    /// velocity, from one call to the next.</summary>
    public static Vector3 SmoothDampEulerAngle(Vector3 currentEuler, Vector3 targetEuler,
        ref Vector3 refEuler, float smooth)
    {
        float passed = GameTime.deltaTime;
        return new Vector3(
            Smooth.DampAngle(currentEuler.X, targetEuler.X, ref refEuler.X, smooth, passed),
            Smooth.DampAngle(currentEuler.Y, targetEuler.Y, ref refEuler.Y, smooth, passed),
            Smooth.DampAngle(currentEuler.Z, targetEuler.Z, ref refEuler.Z, smooth, passed));
    }

    /// <summary>Returns the average of the points, or zero if there are none.</summary>
    public static Vector3 CenterOfVectors(IReadOnlyList<Vector3>? vectors)
    {
        if (vectors is null || vectors.Count == 0)
            return Vector3.Zero;
        var sum = Vector3.Zero;
        for (int i = 0; i < vectors.Count; i++)
            sum += vectors[i];
        return sum / vectors.Count;
    }

    /// <summary>Returns the left, right, bottom, top, near and far planes of a field of view.
    /// <paramref name="direction"/> must have a length of 1.</summary>
    public static Plane[] CalculateFrustum(Vector3 origin, Vector3 direction, float fovRadians, float viewRatio,
        float distance)
    {
        var right = -Vector3.Cross(direction, Vector3.UnitY);
        var up = Vector3.Cross(direction, right);
        Vector3 Corner(float away, float x, float y)
        {
            float halfHeight = MathF.Tan(fovRadians / 2) * away;
            return origin + direction * away + up * (y * halfHeight) + right * (x * halfHeight * viewRatio);
        }

        var nearTopLeft = Corner(NearMetres, -1, 1);
        var nearTopRight = Corner(NearMetres, 1, 1);
        var nearBottomRight = Corner(NearMetres, 1, -1);
        var farTopLeft = Corner(distance, -1, 1);
        var farBottomLeft = Corner(distance, -1, -1);
        var farBottomRight = Corner(distance, 1, -1);
        return
        [
            Plane.CreateFromVertices(nearTopLeft, farTopLeft, farBottomLeft),
            Plane.CreateFromVertices(nearTopRight, nearBottomRight, farBottomRight),
            Plane.CreateFromVertices(farBottomLeft, farBottomRight, nearBottomRight),
            Plane.CreateFromVertices(farTopLeft, nearTopLeft, nearTopRight),
            Plane.CreateFromVertices(nearBottomRight, nearTopRight, nearTopLeft),
            Plane.CreateFromVertices(farBottomRight, farBottomLeft, farTopLeft),
        ];
    }

    /// <summary>Interpolates between two vectors: the direction turns from one to the other, and the length changes
    /// evenly.</summary>
    static Vector3 Slerp(Vector3 from, Vector3 to, float t)
    {
        t = Math.Clamp(t, 0, 1);
        float fromLength = from.Length();
        float toLength = to.Length();
        if (fromLength < 1e-5f || toLength < 1e-5f)
            return Vector3.Lerp(from, to, t);
        var turn = Quaternion.Slerp(Quaternion.Identity, Angles.FromTo(from, to), t);
        return Vector3.Transform(from / fromLength, turn) * (fromLength + (toLength - fromLength) * t);
    }
}
