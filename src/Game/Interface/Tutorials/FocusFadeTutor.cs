using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Interface.Tutorials;

/// <summary>Darkens the screen, so that what lies above it is looked at.</summary>
public sealed class FocusFadeTutor : UIElement
{
    const float SecondsToFade = 0.35f;

    public void Show(float delay)
    {
        Show();
        Tweening.KillOf(canvas);
        canvas.TweenAlpha(1, SecondsToFade).SetDelay(delay);
    }
}
