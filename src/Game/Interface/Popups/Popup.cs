using System;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Interface.Popups;

/// <summary>A short notice over the game: shows for its time, fades for a quarter of it and waits for its next run.
/// Pauses don't stop it.</summary>
public abstract class Popup : Component
{
    Tween? closeTween;
    Tween? fadeTween;

    public CanvasGroup group => field ??= sceneObject.EnsureComponent<CanvasGroup>();
    public RectTransform rectTransform => (RectTransform)transform;

    /// <summary>Of the current or last run.</summary>
    public PopupData? data { get; private set; }

    /// <summary>For one run: the listeners are dropped when it has closed.</summary>
    public event Action<Popup>? onClose;

    /// <summary>One that still shows needs <see cref="ClearAllTweens"/> first, or it closes at its old time.</summary>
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

    /// <summary>The timer, the fade and the motion.</summary>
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
