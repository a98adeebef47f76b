using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Cameras;

/// Keeps a display in the world turned to the player, however its owner turns.
[ExecutionOrder(Turn.Displays)]
public sealed class FaceCamera : Component
{
    Transform cameraTransform = null!;

    protected override void OnCreate() => cameraTransform = CameraHandler.GetInstance().mainCamera.transform;

    protected override void LateUpdate() => transform.Rotation = cameraTransform.Rotation;
}
