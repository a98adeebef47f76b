namespace Dunefall.Engine.Models;

/// <summary>Position, rotation and scale of a bone relative to its parent.</summary>
public record struct BonePose(Vector3 Position, Quaternion Rotation, Vector3 Scale)
{
    public static BonePose Mix(in BonePose a, in BonePose b, float share) => new(
        Vector3.Lerp(a.Position, b.Position, share),
        Quaternion.Lerp(a.Rotation, b.Rotation, share),
        Vector3.Lerp(a.Scale, b.Scale, share));

    public readonly Matrix4x4 ToMatrix()
    {
        var matrix = Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Rotation);
        matrix.Translation = Position;
        return matrix;
    }
}
