using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Spare.Interface.Tutorials;

/// <summary>Darkens the screen to draw attention to what is shown above the darkness.</summary>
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
