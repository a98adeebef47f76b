using System;
using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;

namespace Dunefall.Game.Motion.Props;

/// Never looks larger than from a distance, however near it comes to the camera: a bird that crosses a close view doesn't
/// fill it.
public sealed class Distant : Component
{
    CameraHandler cameras = null!;

    /// In metres.
    public float distance = 11;

    protected override void OnCreate() => cameras = CameraHandler.GetInstance();

    protected override void LateUpdate() =>
        transform.LocalScale = new Vector3(Math.Min(1, Vector3.Distance(transform.Position, cameras.mainCamera.transform.Position) / distance));
}
