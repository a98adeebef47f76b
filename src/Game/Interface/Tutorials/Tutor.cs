using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Interface.Tutorials;

/// <summary>Base class of lessons that show with a motion what to do. The motion repeats until the lesson is hidden or
/// another motion begins.</summary>
public abstract class Tutor : UIElement
{
    const float FadeSeconds = 0.35f;

    /// <summary>The part of the lesson that moves.</summary>
    protected abstract RectTransform Cursor { get; }

    /// <summary>Shows the lesson and stops its last motion, even in the middle of fading out.</summary>
    protected void Appear()
    {
        bool wasActive = sceneObject.ActiveSelf;
        Tweening.KillOf(canvas);
        StopMotion();
        Show();
        if (wasActive)
            canvas.alpha = 1;
    }

    protected void FadeOut() => canvas.TweenAlpha(0, FadeSeconds).OnComplete(() =>
    {
        StopMotion();
        sceneObject.SetActive(false);
    });

    protected virtual void StopMotion() => Tweening.KillOf(Cursor);
}
