namespace Dunefall.Engine.Mathematics;

/// <summary>Rotations in degrees. Positive yaw turns +z towards +x. Euler angles are given as (pitch, yaw, roll) and
/// applied in the order roll, pitch, yaw.</summary>
public static class Angles
{
    public const float ToRadians = MathF.PI / 180;
    public const float ToDegrees = 180 / MathF.PI;

    public static Quaternion FromEuler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * ToRadians, degrees.X * ToRadians, degrees.Z * ToRadians);

    public static Quaternion FromEuler(float pitch, float yaw, float roll) => FromEuler(new Vector3(pitch, yaw, roll));

    /// <summary>Returns Euler angles from 0 to below 360. When the direction is straight up or down, all turning
    /// counts as yaw and the roll is 0.</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        float sinPitch = 2 * (q.W * q.X - q.Y * q.Z);
        if (MathF.Abs(sinPitch) > 0.99999f)
        {
            float yaw = MathF.Atan2(2 * (q.W * q.Y - q.X * q.Z), 1 - 2 * (q.Y * q.Y + q.Z * q.Z));
            return new Vector3(sinPitch > 0 ? 90 : 270, Wrap(yaw * ToDegrees), 0);
        }
        return new Vector3(
            Wrap(MathF.Asin(sinPitch) * ToDegrees),
            Wrap(MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y)) * ToDegrees),
            Wrap(MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z)) * ToDegrees));
    }

    /// <summary>Brings an angle into the range from 0 to below 360.</summary>
    public static float Wrap(float degrees)
    {
        degrees %= 360;
        if (degrees < 0)
            degrees += 360;
        return degrees >= 360 ? 0 : degrees;
    }

    /// <summary>Returns the shorter turn from one angle to the other, above −180 and up to 180.</summary>
    public static float Difference(float from, float to)
    {
        float turn = Wrap(to - from);
        return turn > 180 ? turn - 360 : turn;
    }

    /// <summary>Returns the angle between two rotations.</summary>
    public static float Between(Quaternion a, Quaternion b) =>
        2 * MathF.Acos(MathF.Min(MathF.Abs(Quaternion.Dot(a, b)), 1)) * ToDegrees;

    /// <summary>Returns the angle between two directions, or 0 if one of them has no length.</summary>
    public static float Between(Vector3 a, Vector3 b)
    {
        float lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) * ToDegrees;
    }

    /// <summary>Returns the rotation that looks in this direction and stays as upright as possible, or no rotation
    /// if the direction has no length.</summary>
    public static Quaternion Look(Vector3 direction) => Look(direction, Vector3.UnitY);

    public static Quaternion Look(Vector3 direction, Vector3 up)
    {
        if (direction.LengthSquared() < 1e-12f)
            return Quaternion.Identity;
        var forward = Vector3.Normalize(direction);
        var right = Vector3.Cross(up, forward);
        if (right.LengthSquared() < 1e-10f)
            return FromTo(Vector3.UnitZ, forward);
        right = Vector3.Normalize(right);
        var above = Vector3.Cross(forward, right);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0,
            above.X, above.Y, above.Z, 0,
            forward.X, forward.Y, forward.Z, 0,
            0, 0, 0, 1)));
    }

    /// <summary>Returns the shortest rotation from one direction to another. For opposite directions the
    /// axis is as upright as possible.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        from = Vector3.Normalize(from);
        to = Vector3.Normalize(to);
        float dot = Vector3.Dot(from, to);
        if (dot > 0.999999f)
            return Quaternion.Identity;
        if (dot < -0.999999f)
        {
            var axis = Vector3.UnitY - from * from.Y;
            if (axis.LengthSquared() < 1e-6f)
                axis = Vector3.UnitX;
            return Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), MathF.PI);
        }
        var turn = Vector3.Cross(from, to);
        return Quaternion.Normalize(new Quaternion(turn, 1 + dot));
    }

    public static Quaternion RotateTowards(Quaternion from, Quaternion to, float maxDegrees)
    {
        float angle = Between(from, to);
        return angle < 1e-4f ? to : Quaternion.Slerp(from, to, MathF.Min(1, maxDegrees / angle));
    }
}
