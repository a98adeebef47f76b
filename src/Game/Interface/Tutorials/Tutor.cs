using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Interface.Tutorials;

/// <summary>Shows a newcomer with a motion what to do. The motion repeats until the tutor is hidden or begins another
/// one.</summary>
public abstract class Tutor : UIElement
{
    const float SecondsToFade = 0.35f;

    /// <summary>What moves.</summary>
    protected abstract RectTransform Cursor { get; }

    /// <summary>Ready for a new motion, also in the middle of fading out.</summary>
    protected void Appear()
    {
        bool wasActive = sceneObject.ActiveSelf;
        Tweening.KillOf(canvas);
        StopMotion();
        Show();
        if (wasActive)
            canvas.alpha = 1;
    }

    protected void FadeOut() => canvas.TweenAlpha(0, SecondsToFade).OnComplete(() =>
    {
        StopMotion();
        sceneObject.SetActive(false);
    });

    protected virtual void StopMotion() => Tweening.KillOf(Cursor);
}
