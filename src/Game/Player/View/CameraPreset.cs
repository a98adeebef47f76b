using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Cameras;

namespace Dunefall.Game.Player.View;

/// <summary>The camera looks at the hero this way while the object is on. Each scene keeps one of the lowest priority
/// that is always on, to come back to.</summary>
public sealed class CameraPreset : Component
{
    CameraHandler cameraHandler = null!;
    CameraTransformFollowerPresetData? pushed;
    Tween? farewell;

    public bool enabled = true;
    public required CameraTransformFollowerPresetData preset;

    /// <summary>Takes its place while the window is higher than wide.</summary>
    public CameraTransformFollowerPresetData? uprightPreset;

    /// <summary>So many seconds it stays in force after it is off, for what goes on and off in turns.</summary>
    public float linger;

    protected override void OnCreate() => cameraHandler = CameraHandler.GetInstance();

    protected override void OnEnable()
    {
        if (!enabled)
            return;
        farewell?.Kill();
        Screen.Resized += FollowWindow;
        FollowWindow();
    }

    protected override void OnDisable()
    {
        Screen.Resized -= FollowWindow;
        if (linger > 0)
            farewell = Tweening.CallAnyway(linger, () => Push(null), isUnscaled: false, target: this);
        else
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
