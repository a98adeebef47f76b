namespace Dunefall.Game.Core.Cameras;

/// <summary>Everything that decides how a <see cref="TransformFollower"/> follows its target, as one value that can be
/// applied and restored.</summary>
public record struct TransformFollowerPresetData(
    string name,
    Vector3 positionOffset,
    Vector3 eulerOffset,
    float positionDamping,
    float rotationDamping,
    TransformFollower.PositionMode positionMode,
    TransformFollower.RotationMode rotationMode);
