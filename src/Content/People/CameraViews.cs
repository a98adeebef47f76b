using Dunefall.Game.Core.Cameras;

namespace Dunefall.Content.People;

/// <summary>The camera's views of the hero, each for wide and for upright screens. The camera never turns; it only
/// comes closer or moves away.</summary>
public static class CameraViews
{
    public static readonly CameraTransformFollowerPresetData
        Walk = View(priority: 0, new Vector3(0, 13.9f, -13), tilt: 47),
        WalkUpright = View(priority: 0, new Vector3(0, 19, -15.4f), tilt: 51, fov: 40),
        Ride = View(priority: 5, new Vector3(0, 16.6f, -15.5f), tilt: 47),
        RideUpright = View(priority: 5, new Vector3(0, 22.6f, -18.4f), tilt: 51, fov: 40),
        Dig = View(priority: 10, new Vector3(0, 8.5f, -9.1f), tilt: 43),
        DigUpright = View(priority: 10, new Vector3(0, 14.2f, -12), tilt: 49, fov: 40),
        Talk = View(priority: 20, new Vector3(0, 9.5f, -10.9f), tilt: 41),
        TalkUpright = View(priority: 20, new Vector3(0, 13.4f, -12.6f), tilt: 46, fov: 40);

    /// <summary>Views of the walking hero from which the remote setting "camera_preset" chooses: the usual one, a
    /// closer one and one from further away.</summary>
    public static readonly (CameraTransformFollowerPresetData wide, CameraTransformFollowerPresetData upright)[] Walks =
    [
        (Walk, WalkUpright),
        (View(priority: 0, new Vector3(0, 11.6f, -10.9f), tilt: 47),
            View(priority: 0, new Vector3(0, 15.9f, -12.9f), tilt: 51, fov: 40)),
        (View(priority: 0, new Vector3(0, 16.6f, -15.5f), tilt: 47),
            View(priority: 0, new Vector3(0, 22.6f, -18.4f), tilt: 51, fov: 40)),
    ];

    static CameraTransformFollowerPresetData View(int priority, Vector3 offset, float tilt, float fov = 32) => new()
    {
        priority = priority, positionOffset = offset, eulerOffset = new Vector3(tilt, 0, 0), fov = fov,
        rotationMode = TransformFollower.RotationMode.manualMode,
    };
}
