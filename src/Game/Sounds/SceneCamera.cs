using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Sounds;

/// <summary>Finds a camera of the scene by name, for sounds that are only played while the player sees what causes
/// them.</summary>
sealed class SceneCamera
{
    readonly string name;
    readonly Component asking;
    readonly Camera? camera;

    public SceneCamera(string name, Component asking)
    {
        this.name = name;
        this.asking = asking;
        camera = SceneManager.Active.FindObject(name)?.Get<Camera>();
        WarnIfMissing();
    }

    /// <summary>The camera, or null if the scene doesn't have it.</summary>
    public Camera? Camera => camera == null ? null : camera;

    /// <summary>Returns true if the camera sees the component that uses this object.</summary>
    public bool IsSeeing()
    {
        WarnIfMissing();
        return Camera is { } seeing
            && Utilities.IsVectorInCameraViewRange(asking.transform.Position, seeing, range: default);
    }

    void WarnIfMissing()
    {
        if (Camera is null)
            Log.Warning(
                $"{name} not found or does not have a Camera component attached. Nothing counts as visible.", asking);
    }
}
