using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Environment;
using Dunefall.Game.Motion.Following;

namespace Dunefall.Game.Player.View;

/// The camera looks at the hero this way while the object is on. Each scene keeps one of the lowest priority that is
/// always on, to come back to.
public sealed class CameraPreset : Component
{
    CameraHandler cameraHandler = null!;

    public bool enabled = true;
    public required CameraTransformFollowerPresetData preset;

    protected override void OnCreate() => cameraHandler = CameraHandler.GetInstance();

    protected override void OnEnable()
    {
        if (enabled)
            cameraHandler.AddPreset(preset);
    }

    protected override void OnDisable()
    {
        if (enabled)
            cameraHandler.RemovePreset(preset);
    }
}
