using System;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Interface;

/// <summary>Covers the screen while scenes or views change: black, or with the game's logo.</summary>
public sealed class UITransition : UIElement, ICurtain
{
    const float LargestBackground = 13;

    /// <summary>Black over the whole screen; it stays as dark as its last fade left it.</summary>
    public required Image cameraBlackFade;

    /// <summary>Off but for the logo's own moments.</summary>
    public required RectTransform brandGroup;
    public required RectTransform brandBackground;
    public required Image brandIcon;

    public bool IsDown => cameraBlackFade.colour.A > 0;

    protected override void OnCreate()
    {
        transform.SetParent(UIManager.instance!.transform);
        CoverAll();
        User.GetInput().curtains.Add(this);
    }

    protected override void LateUpdate() => Screen.isCovered = cameraBlackFade.colour.A >= 1;

    protected override void OnDestroy()
    {
        Screen.isCovered = false;
        User.GetInput().curtains.Remove(this);
    }

    /// <summary>To black.</summary>
    public void FadeIn(float time = 0.2f, float delay = 0.5f, bool ignoreTimescale = false,
        Action? onComplete = null) =>
        Fade(cameraBlackFade, 1, time, ignoreTimescale).SetDelay(delay).OnComplete(() => onComplete?.Invoke());

    /// <summary>From black.</summary>
    public void FadeOut(float time = 0.2f, float delay = 0.5f, bool ignoreTimescale = false, Action? onComplete = null)
    {
        cameraBlackFade.colour = Colour.Black;
        Fade(cameraBlackFade, 0, time, ignoreTimescale).SetDelay(delay).OnComplete(() => onComplete?.Invoke());
    }

    public void FadeInAndOut(float duration = 0.2f, float delay = 0.4f, bool ignoreTimescale = false) =>
        Fade(cameraBlackFade, 1, duration, ignoreTimescale)
            .OnComplete(() => Fade(cameraBlackFade, 0, duration, ignoreTimescale).SetDelay(delay));

    /// <summary>Leaves the screen as dark as it is, and calls nobody back.</summary>
    public void KillFadeTween() => Tweening.KillOf(cameraBlackFade);

    public void BrandLogoIn(float time = 0.4f, float logoBounceTime = 0.8f, bool ignoreTimescale = false,
        Action? onComplete = null)
    {
        brandGroup.sceneObject.SetActive(true);
        brandBackground.LocalScale = new(LargestBackground);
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
            brandBackground.TweenScale(LargestBackground, time).SetEase(Ease.InSine).SetUnscaled(ignoreTimescale)
                .OnComplete(() =>
            {
                brandGroup.sceneObject.SetActive(false);
                onComplete?.Invoke();
            });
        });
    }

    /// <summary>The caller changes the view behind the logo in the callback.</summary>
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

    /// <summary>Only a pause that begins while it is dark lies over it.</summary>
    void CoverAll() => transform.SiblingIndex = int.MaxValue;
}
