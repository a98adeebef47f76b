namespace Dunefall.Game.Core.Cameras;

/// <summary>Keeps a display in the world turned to the camera, however the object that carries it turns.</summary>
[ExecutionOrder(Turn.Displays)]
public sealed class LookAtCameraAnimation : Component
{
    Transform? cameraTransform;

    /// <summary>Turns the display only around its vertical axis, so that it stays upright like a sign.</summary>
    public bool onlyY;

    protected override void OnCreate() => Look();

    protected override void LateUpdate() => Look();

    void Look()
    {
        if (cameraTransform == null)
            cameraTransform = CameraHandler.GetInstance().mainCamera.transform;
        if (onlyY)
            transform.LookAt(cameraTransform!.Position with { Y = transform.Position.Y });
        else
            transform.Rotation = cameraTransform!.Rotation;
    }
}
