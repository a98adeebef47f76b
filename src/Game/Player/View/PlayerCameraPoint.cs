using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Player.View;

/// The point on the hero that the camera looks at.
public sealed class PlayerCameraPoint : Component
{
    /// Followed instead while he rides.
    public Transform? monowheelOffset;

    CameraHandler cameraHandler = null!;
    GameplayAttributes attrs = null!;
    Vector3 startPosition;

    Transform Anchor => attrs.HasTag(GameplayTag.Monowheel) && monowheelOffset != null ? monowheelOffset! : transform;

    protected override void OnCreate()
    {
        cameraHandler = CameraHandler.GetInstance();
        attrs = GetInParents<GameplayAttributes>(includeInactive: true)!;
        startPosition = transform.LocalPosition;
    }

    protected override void OnStart() => ApplyCamera(TransformFollower.InitialUpdateType.UpdateInstantly);

    protected override void Update()
    {
        if (attrs.HasTag(GameplayTag.Died))
            transform.Position = attrs.transform.Position;
        else if (transform.LocalPosition != startPosition)
            transform.LocalPosition = startPosition;
    }

    /// Gives the camera back to the hero.
    public void ApplyCamera(TransformFollower.InitialUpdateType updateType)
    {
        cameraHandler.mainCameraFollower.Enabled = true;
        SetTarget(updateType);
    }

    public void SetTarget(TransformFollower.InitialUpdateType updateType) => cameraHandler.mainCameraFollower.SetTarget(Anchor, updateType);

    /// Without moving the camera.
    public void SetTarget() => cameraHandler.mainCameraFollower.SetTarget(Anchor);
}
