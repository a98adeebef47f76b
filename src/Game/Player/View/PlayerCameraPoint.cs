using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Player.View;

/// <summary>The point on the hero that the camera looks at.</summary>
public sealed class PlayerCameraPoint : Component
{
    /// <summary>Point that the camera follows instead while the hero rides a monowheel.</summary>
    public Transform? monowheelOffset;

    CameraHandler CameraHandler => field ??= CameraHandler.GetInstance();
    GameplayAttributes Attrs => field ??= GetInParents<GameplayAttributes>(includeInactive: true)!;
    Vector3 startPosition;

    Transform Anchor => Attrs.HasTag(GameplayTag.Monowheel) && monowheelOffset != null ? monowheelOffset! : transform;

    protected override void OnCreate() => startPosition = transform.LocalPosition;

    protected override void OnStart() => ApplyCamera(TransformFollower.InitialUpdateType.UpdateInstantly);

    protected override void Update()
    {
        if (Attrs.HasTag(GameplayTag.Died))
            transform.Position = Attrs.transform.Position;
        else if (transform.LocalPosition != startPosition)
            transform.LocalPosition = startPosition;
    }

    /// <summary>Makes the camera follow the hero again.</summary>
    public void ApplyCamera(TransformFollower.InitialUpdateType updateType)
    {
        CameraHandler.mainCameraFollower.Enabled = true;
        SetTarget(updateType);
    }

    public void SetTarget(TransformFollower.InitialUpdateType updateType) =>
        CameraHandler.mainCameraFollower.SetTarget(Anchor, updateType);

    /// <summary>Makes the camera follow this point from now on, without a jump to it.</summary>
    public void SetTarget() => CameraHandler.mainCameraFollower.SetTarget(Anchor);
}
