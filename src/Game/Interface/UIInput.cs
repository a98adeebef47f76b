using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Game.Interface;

/// <summary>The joystick that appears under the finger.</summary>
public sealed class UIInput : UIElement, IDrawnJoystick
{
    const float FadeSeconds = 0.3f;
    Tween? joystickTween;

    /// <summary>The joystick's knob. Its position is measured from the middle of the joystick.</summary>
    public required RectTransform joystick;

    /// <summary>The whole joystick: its base and its knob.</summary>
    public required CanvasGroup joystickCanvas;

    public bool isHidden { get; private set; }

    protected override void OnCreate()
    {
        joystickCanvas.alpha = 0;
        joystickCanvas.sceneObject.SetActive(false);
        isHidden = true;
        User.GetInput().drawnJoystick = this;
    }

    protected override void OnDestroy()
    {
        var input = User.GetInput();
        if (ReferenceEquals(input.drawnJoystick, this))
            input.drawnJoystick = null;
    }

    public void ShowJoystick()
    {
        joystickCanvas.sceneObject.SetActive(true);
        Fade(1);
        var place = UIUtilities.ScreenToRect(UIManager.instance!.mainCanvasRect, UserInput.GetTouchPosition(0));
        joystickCanvas.transform.LocalPosition = new Vector3(place, 0);
        isHidden = false;
    }

    public void MoveJoystick(Vector2 direction)
    {
        if (isHidden)
            ShowJoystick();
        if (direction.LengthSquared() < 1e-10f)
            return;
        joystickTween?.Kill();
        joystick.anchoredPosition = direction * JoystickView.Travel;
    }

    public void FadeJoystick()
    {
        if (isHidden)
            return;
        isHidden = true;
        joystickTween?.Kill();
        joystickTween = joystick.TweenLocalMove(Vector3.Zero, FadeSeconds);
        Fade(0).OnComplete(() => joystickCanvas.sceneObject.SetActive(false));
    }

    Tween Fade(float alpha)
    {
        Tweening.KillOf(joystickCanvas);
        return joystickCanvas.TweenAlpha(alpha, FadeSeconds);
    }
}
