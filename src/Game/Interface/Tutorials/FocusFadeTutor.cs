using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Interface.Tutorials;

/// <summary>Darkens the screen to draw attention to what is shown above the darkness. Not used by the village
/// yet.</summary>
public sealed class FocusFadeTutor : UIElement
{
    const float FadeSeconds = 0.35f;

    public void Show(float delay)
    {
        Show();
        Tweening.KillOf(canvas);
        canvas.TweenAlpha(1, FadeSeconds).SetDelay(delay);
    }
}
