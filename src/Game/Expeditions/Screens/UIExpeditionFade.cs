using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Expeditions.Screens;

/// <summary>Shows or hides the map after a delay, through a black screen if wanted.</summary>
public sealed class UIExpeditionFade : Component
{
    public event Action? onShow;
    public event Action? onHide;

    public void Show(float delay, bool enableFade) => FadeAnimation(true, delay, enableFade);
    public void Hide(float delay, bool enableFade) => FadeAnimation(false, delay, enableFade);

    public void FadeAnimation(bool isShow, float delay, bool enableFade)
    {
        if (enableFade && UIManager.GetModule<UITransition>() is { } curtain)
            curtain.FadeIn(delay, delay: 0, onComplete: () =>
            {
                curtain.FadeOut(delay, delay: 0);
                Tell();
            });
        else
            Tweening.CallAfter(delay, Tell, target: this);

        void Tell() => (isShow ? onShow : onHide)?.Invoke();
    }
}
