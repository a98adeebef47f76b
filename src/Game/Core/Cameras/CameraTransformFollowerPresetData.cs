namespace Dunefall.Game.Core.Cameras;

/// <summary>A way for the camera to look at the hero for a while. If several presets are active, the one with the
/// highest priority is used.</summary>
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

    /// <summary>Metres between the camera and its target. Setting it keeps the direction.</summary>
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
