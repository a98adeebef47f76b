using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Core.Cameras;

/// <summary>What the ground is to a camera.</summary>
public static class CameraExtensions
{
    /// <summary>A joystick's direction as seen by the camera: forward is where it looks over the ground.</summary>
    public static Vector3 ApplyCameraRotation(this Camera camera, Vector3 input) =>
        VectorUtilities.ApplyCameraRotation(input, camera.transform.Forward);

    /// <summary>Where the line through the middle of the picture meets the level ground of that height, even behind the
    /// camera; the camera's own place when it looks along the ground.</summary>
    public static Vector3 GetCameraCenterFloorPoint(this Camera camera, float floorHeight)
    {
        var position = camera.transform.Position;
        var forward = camera.transform.Forward;
        return forward.Y == 0 ? position : position + forward * ((floorHeight - position.Y) / forward.Y);
    }
}
