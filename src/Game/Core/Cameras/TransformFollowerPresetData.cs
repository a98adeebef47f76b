using System.Numerics;

namespace Dunefall.Game.Core.Cameras;

/// <summary>A way of following that can be put in place and taken back as a whole.</summary>
public record struct TransformFollowerPresetData(
    string name,
    Vector3 positionOffset,
    Vector3 eulerOffset,
    float positionDamping,
    float rotationDamping,
    TransformFollower.PositionMode positionMode,
    TransformFollower.RotationMode rotationMode);
