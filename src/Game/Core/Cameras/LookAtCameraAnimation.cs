using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Cameras;

/// Turns a sign to the viewer.
public sealed class LookAtCameraAnimation : Component
{
    public bool onlyY;

    Transform? cameraTransform;

    protected override void OnCreate() => Update();

    protected override void Update()
    {
        if (cameraTransform == null)
            cameraTransform = CameraHandler.GetInstance().mainCamera.transform;
        if (onlyY)
            transform.LookAt(cameraTransform!.Position with { Y = transform.Position.Y });
        else
            transform.Rotation = cameraTransform!.Rotation;
    }
}
