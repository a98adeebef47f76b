using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Interface;

/// <summary>Covers the screen while scenes or views change: black, or with the game's logo.</summary>
public sealed class UITransition : UIElement, ICurtain
{
    const float OpenBackgroundScale = 13;

    /// <summary>The black image over the whole screen. Between fades it stays as dark as the last one left
    /// it.</summary>
    public required Image cameraBlackFade;

    /// <summary>The logo and its background. Inactive except while the logo is shown.</summary>
    public required RectTransform brandGroup;
    /// <summary>Leaves a hole free that the logo covers. Scaled up, the hole is larger than the screen.</summary>
    public required RectTransform brandBackground;
    public required Image brandIcon;

    public bool IsDown => cameraBlackFade.colour.A > 0;

    protected override void OnCreate() => User.GetInput().curtains.Add(this);

    protected override void LateUpdate() => Screen.isCovered = cameraBlackFade.colour.A >= 1;

    protected override void OnDestroy()
    {
        Screen.isCovered = false;
        User.GetInput().curtains.Remove(this);
    }

    /// <summary>Fades the screen to black.</summary>
    public void FadeIn(float time = 0.2f, float delay = 0.5f, bool ignoreTimescale = false,
        Action? onComplete = null) =>
        Fade(cameraBlackFade, 1, time, ignoreTimescale).SetDelay(delay).OnComplete(() => onComplete?.Invoke());

    /// <summary>Turns the screen black at once, then fades it back in.</summary>
    public void FadeOut(float time = 0.2f, float delay = 0.5f, bool ignoreTimescale = false, Action? onComplete = null)
    {
        cameraBlackFade.colour = Colour.Black;
        Fade(cameraBlackFade, 0, time, ignoreTimescale).SetDelay(delay).OnComplete(() => onComplete?.Invoke());
    }

    public void FadeInAndOut(float duration = 0.2f, float delay = 0.4f, bool ignoreTimescale = false) =>
        Fade(cameraBlackFade, 1, duration, ignoreTimescale)
            .OnComplete(() => Fade(cameraBlackFade, 0, duration, ignoreTimescale).SetDelay(delay));

    /// <summary>Stops a running fade. The screen stays as dark as it is, and the fade's callback is never
    /// called.</summary>
    public void KillFadeTween() => Tweening.KillOf(cameraBlackFade);

    public void BrandLogoIn(float time = 0.4f, float logoBounceTime = 0.8f, bool ignoreTimescale = false,
        Action? onComplete = null)
    {
        CoverAll();
        brandGroup.sceneObject.SetActive(true);
        brandBackground.LocalScale = new(OpenBackgroundScale);
        brandIcon.colour = Colour.Clear;
        AudioHandler.PlayClip("screen transition");
        brandBackground.TweenScale(1, time).SetEase(Ease.OutSine).SetUnscaled(ignoreTimescale)
            .OnComplete(() => onComplete?.Invoke());
        brandGroup.TweenPunchScale(new(0.2f), logoBounceTime, vibrato: 1).SetEase(Ease.OutBounce).SetDelay(time * 0.77f)
            .SetUnscaled(ignoreTimescale);
        Fade(brandIcon, 1, 0.1f, ignoreTimescale).SetDelay(time * 0.5f);
    }

    public void BrandLogoOut(float time = 0.4f, float delay = 0, bool ignoreTimescale = false,
        Action? onComplete = null)
    {
        brandGroup.sceneObject.SetActive(true);
        brandIcon.colour = Colour.White;
        brandBackground.LocalScale = new(1);
        new Sequence(this).AppendInterval(delay).AppendCallback(() =>
        {
            Fade(brandIcon, 0, time, ignoreTimescale);
            brandBackground.TweenScale(OpenBackgroundScale, time).SetEase(Ease.InSine).SetUnscaled(ignoreTimescale)
                .OnComplete(() =>
            {
                brandGroup.sceneObject.SetActive(false);
                onComplete?.Invoke();
            });
        });
    }

    /// <summary>Shows the logo and hides it again. <paramref name="onTransition"/> is called while the logo covers the
    /// screen, so that the view behind it can change unseen.</summary>
    public void BrandLogoInOut(float time, float logoBounceTime, float delay, bool ignoreTimescale = false,
        Action? onTransition = null) =>
        BrandLogoIn(time, logoBounceTime, ignoreTimescale, () =>
        {
            onTransition?.Invoke();
            new Sequence(this).AppendInterval(delay).AppendCallback(() => BrandLogoOut(time, 0, ignoreTimescale))
                .SetUnscaled();
        });

    Tween Fade(Image image, float alpha, float time, bool ignoreTimescale)
    {
        if (alpha > 0)
            CoverAll();
        return image.TweenAlpha(alpha, time).SetUnscaled(ignoreTimescale);
    }

    /// <summary>Draws the curtain over all windows. Only one that opens later, such as the pause menu, is visible
    /// before the black.</summary>
    void CoverAll() => sceneObject.EnsureComponent<Canvas>().ComeToFront();
}
