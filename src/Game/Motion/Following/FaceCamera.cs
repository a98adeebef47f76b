using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Environment;

namespace Dunefall.Game.Motion.Following;

/// Keeps a display in the world turned to the player, however its owner turns.
[ExecutionOrder(100)]
public sealed class FaceCamera : Component
{
    Transform cameraTransform = null!;

    protected override void OnCreate() => cameraTransform = CameraHandler.GetInstance().mainCamera.transform;

    protected override void LateUpdate() => transform.Rotation = cameraTransform.Rotation;
}
