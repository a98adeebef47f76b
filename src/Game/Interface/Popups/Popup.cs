using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Interface.Popups;

/// <summary>Base class of short notices over the game. A notice fades out when its time is up and can then be run
/// again. Pauses don't stop it.</summary>
public abstract class Popup : Component
{
    Tween? closeTween;
    Tween? fadeTween;

    public CanvasGroup group => field ??= sceneObject.EnsureComponent<CanvasGroup>();
    public RectTransform rectTransform => (RectTransform)transform;

    /// <summary>Settings of the current or last run.</summary>
    public PopupData? data { get; private set; }

    /// <summary>Raised when the popup has closed. The listeners are then removed.</summary>
    public event Action<Popup>? onClose;

    /// <summary>Shows the popup for this many seconds. If it is still shown, call <see cref="ClearAllTweens"/> first,
    /// or it closes at its old time.</summary>
    public virtual void RunPopup(float duration, Vector2 scale)
    {
        fadeTween?.Kill();
        group.alpha = 1;
        data = new PopupData { duration = duration, size = scale };
        transform.LocalScale = new Vector3(scale, 1);
        closeTween = new Sequence(this).AppendInterval(duration).AppendCallback(() => ClosePopup()).SetUnscaled();
    }

    public virtual void ClosePopup(bool instantly = false)
    {
        closeTween?.Kill();
        fadeTween?.Kill();
        if (instantly)
        {
            Finish();
            return;
        }
        group.alpha = 1;
        fadeTween = group.TweenAlpha(0, data!.duration / 4).SetUnscaled().OnComplete(Finish);
    }

    /// <summary>Stops the popup's timer, its fade and its motion.</summary>
    public virtual void ClearAllTweens()
    {
        closeTween?.Kill();
        fadeTween?.Kill();
        Tweening.KillOf(transform);
    }

    public void ClearOnCloseEvent() => onClose = null;

    void Finish()
    {
        ClearAllTweens();
        sceneObject.SetActive(false);
        onClose?.Invoke(this);
    }
}
