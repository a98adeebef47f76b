using System.Numerics;

namespace Dunefall.Game.Core.Cameras;

/// <summary>How the camera looks at the player for a while; of all that apply the one of the highest priority
/// counts.</summary>
public sealed class CameraTransformFollowerPresetData
{
    public Vector3 positionOffset;
    public Vector3 eulerOffset;
    public float positionDamping = 0.25f;
    public float rotationDamping = 0.25f;
    public TransformFollower.PositionMode positionMode;
    public TransformFollower.RotationMode rotationMode;
    public float fov = 32;
    public int priority;

    /// <summary>How far the camera stands off; setting it keeps the direction.</summary>
    public float offsetDistance
    {
        get => positionOffset.Length();
        set
        {
            float length = positionOffset.Length();
            positionOffset = length > 0.00001f ? positionOffset / length * value : Vector3.Zero;
        }
    }
}
