using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;

namespace Dunefall.Game.Player.View;

/// The camera looks at the hero this way while the object is on. Each scene keeps one of the lowest priority that is
/// always on, to come back to.
public sealed class CameraPreset : Component
{
    CameraHandler cameraHandler = null!;
    CameraTransformFollowerPresetData? pushed;

    public bool enabled = true;
    public required CameraTransformFollowerPresetData preset;

    /// Takes its place while the window is higher than wide.
    public CameraTransformFollowerPresetData? uprightPreset;

    protected override void OnCreate() => cameraHandler = CameraHandler.GetInstance();

    protected override void OnEnable()
    {
        if (!enabled)
            return;
        Screen.Resized += FollowWindow;
        FollowWindow();
    }

    protected override void OnDisable()
    {
        Screen.Resized -= FollowWindow;
        Push(null);
    }

    void FollowWindow() => Push(Screen.Aspect < 1 && uprightPreset is not null ? uprightPreset : preset);

    void Push(CameraTransformFollowerPresetData? next)
    {
        if (next == pushed)
            return;
        var former = pushed;
        pushed = next;
        if (next is not null)
            cameraHandler.AddPreset(next);
        if (former is not null)
            cameraHandler.RemovePreset(former);
    }
}
