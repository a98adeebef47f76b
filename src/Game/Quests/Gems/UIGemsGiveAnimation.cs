using Dunefall.Engine.Interface;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Quests.Gems;

/// <summary>Turns the picture of a finished step into a gem and lets gems fly from it to their counter. A new gift
/// first hands over the previous one.</summary>
public sealed class UIGemsGiveAnimation : UIElement
{
    const int MaxFlyingGems = 7;
    const float SecondsToShrink = 0.25f;
    const float SecondsToGrow = 0.35f;
    const float SecondsBetweenIcons = 0.15f;
    const float SecondsUntilEnd = 1;

    Sequence? sequence;
    Action? giveGemsCallback;

    public required RectTransform originalIcon;
    public required Image gemIcon;
    public AudioClip? gemAppearSound;
    public AudioGroup MixerGroup = AudioGroup.Ui;

    public bool isPlaying { get; private set; }

    /// <summary>Plays the animation. The callback runs once: when the gems arrive, or earlier if the animation is cut
    /// short.</summary>
    public void PlayAnimation(int rubyCount, Action giveGemsCallback)
    {
        GiveGemsCallback();
        if (isPlaying)
            StopAnimation();
        this.giveGemsCallback = giveGemsCallback;
        isPlaying = true;
        var moneys = UIManager.GetModule<UIMoneys>()!;
        // The counter is hidden while it is empty. The gems need to know its place.
        moneys.GetMoneyType(MoneyType.HardCurrency)!.Show();
        var gem = gemIcon.Rect;
        Tweening.KillOf(gem);
        gem.sceneObject.SetActive(true);
        if (gemAppearSound is not null)
            PassingSound.Play(gemAppearSound, Vector3.Zero, spatialBlend: 0, group: MixerGroup, name: "GemAppearSound");
        originalIcon.LocalScale = Vector3.One;
        gem.LocalScale = Vector3.Zero;
        sequence = new Sequence(this)
            .Insert(0, originalIcon.TweenScale(0, SecondsToShrink))
            .Insert(0, gem.TweenScale(1, SecondsToGrow))
            .InsertCallback(SecondsToShrink,
                () => moneys.FlyMoneys(gem, Math.Min(rubyCount, MaxFlyingGems), MoneyType.HardCurrency,
                SecondsBetweenIcons, new Vector2(0, -100), () => Arrive(giveGemsCallback)))
            .InsertCallback(SecondsUntilEnd, StopAnimation);
    }

    public void StopAnimation()
    {
        isPlaying = false;
        sequence?.Kill();
        var gem = gemIcon.Rect;
        Tweening.KillOf(gem);
        gem.TweenScale(0, SecondsToGrow).OnComplete(() => gem.sceneObject.SetActive(false));
        originalIcon.LocalScale = Vector3.One;
    }

    public void GiveGemsCallback()
    {
        var give = giveGemsCallback;
        giveGemsCallback = null;
        give?.Invoke();
    }

    /// <summary>Ignores the gems of an earlier gift, which have already been handed over.</summary>
    void Arrive(Action gift)
    {
        if (giveGemsCallback == gift)
            GiveGemsCallback();
    }
}
