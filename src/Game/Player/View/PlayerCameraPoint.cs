using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Player.View;

/// <summary>The point on the hero that the camera looks at.</summary>
public sealed class PlayerCameraPoint : Component
{
    /// <summary>Followed instead while he rides.</summary>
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

    /// <summary>Gives the camera back to the hero.</summary>
    public void ApplyCamera(TransformFollower.InitialUpdateType updateType)
    {
        cameraHandler.mainCameraFollower.Enabled = true;
        SetTarget(updateType);
    }

    public void SetTarget(TransformFollower.InitialUpdateType updateType) =>
        cameraHandler.mainCameraFollower.SetTarget(Anchor, updateType);

    /// <summary>Without moving the camera.</summary>
    public void SetTarget() => cameraHandler.mainCameraFollower.SetTarget(Anchor);
}
