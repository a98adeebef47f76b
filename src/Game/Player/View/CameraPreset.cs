using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Cameras;

namespace Dunefall.Game.Player.View;

/// <summary>Gives the camera another view of the hero while this object is active. Each scene keeps one preset with the
/// lowest priority always active, as the view to return to.</summary>
public sealed class CameraPreset : Component
{
    CameraHandler CameraHandler => field ??= CameraHandler.GetInstance();
    CameraTransformFollowerPresetData? pushed;
    Tween? farewell;

    public bool enabled = true;
    public required CameraTransformFollowerPresetData preset;

    /// <summary>Used in place of <see cref="preset"/> while the window is higher than wide.</summary>
    public CameraTransformFollowerPresetData? uprightPreset;

    /// <summary>Seconds for which the view stays after the object is deactivated. This keeps the camera calm if the
    /// object switches on and off in turns.</summary>
    public float linger;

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
            farewell = Tweening.CallAfter(linger, () => Push(null), isUnscaled: false, target: this);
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
            CameraHandler.AddPreset(next);
        if (former is not null)
            CameraHandler.RemovePreset(former);
    }
}
