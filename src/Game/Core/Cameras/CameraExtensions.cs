using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Core.Cameras;

/// <summary>Relates what a camera shows to directions and points on the ground.</summary>
public static class CameraExtensions
{
    /// <summary>Turns a joystick's direction into a direction on the ground: up on the stick becomes the way the camera
    /// looks.</summary>
    public static Vector3 ApplyCameraRotation(this Camera camera, Vector3 input) =>
        VectorUtilities.ApplyCameraRotation(input, camera.transform.Forward);

    /// <summary>Returns the point where the middle of the picture meets level ground at this height. The point may lie
    /// behind the camera. Returns the camera's own position if it looks parallel to the ground.</summary>
    public static Vector3 GetCameraCenterFloorPoint(this Camera camera, float floorHeight)
    {
        var position = camera.transform.Position;
        var forward = camera.transform.Forward;
        return forward.Y == 0 ? position : position + forward * ((floorHeight - position.Y) / forward.Y);
    }
}
