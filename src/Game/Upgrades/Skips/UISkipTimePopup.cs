using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Monetisation.Prices;
using Dunefall.Game.Remote;
using Dunefall.Game.Upgrades.Timers;
using static Dunefall.Game.Reports.CustomEventsService;

namespace Dunefall.Game.Upgrades.Skips;

/// <summary>A window with ways to shorten a wait: a film takes off a part of the time, gems take off all of it. The
/// window closes when the time is over.</summary>
public sealed class UISkipTimePopup : HelpPopup
{
    public enum ProgressBarColor
    {
        /// <summary>For something that grows, such as a building.</summary>
        Green = 0,
        /// <summary>For items that are being made.</summary>
        Blue = 1,
    }

    ProcessTimer? timer;
    Image slider = null!;
    int shownSecond;

    /// <summary>Picture of what is being made.</summary>
    public required Image icon;

    /// <summary>How many items are being made.</summary>
    public required Label resCountText;
    public required SceneObject resCountPanel;

    /// <summary>The progress bars, one for each <see cref="ProgressBarColor"/>.</summary>
    public required Image[] sliders;
    public required Label timeText;
    public required SkipButtonStateController skipTimeButton;
    public required SkipTimeTextDisplay skipText;
    public required SkipTimeFullSwitch fullSwitch;
    public required GemsButtonController gemsButton;

    /// <summary>The offer for gems. Hidden where gems can't be used.</summary>
    public required SceneObject gemsOffer;

    /// <summary>Prepares the window for a timer. <paramref name="count"/> is null for a building.</summary>
    public void Init(ProcessTimer timer, Sprite? icon, int? count, bool isForGems)
    {
        this.timer = timer;
        this.icon.sprite = icon;
        resCountPanel.SetActive(count is not null);
        resCountText.text = "×" + count?.ToString(CultureInfo.InvariantCulture);
        gemsOffer.SetActive(isForGems);
        slider = sliders[(int)(count is null ? ProgressBarColor.Green : ProgressBarColor.Blue)];
        foreach (var bar in sliders)
            bar.Rect.Parent!.sceneObject.SetActive(bar == slider);
    }

    public override void Show()
    {
        if (IsShowed || timer is null)
            return;
        base.Show();
        skipTimeButton.InitOrUpdate(timer);
        if (gemsOffer.ActiveSelf)
            gemsButton.SetNeedTrackRewardOffer();
        shownSecond = -1;
        OnUpdateTime(timer.RemainingTime, timer.SliderValue);
        timer.OnUpdateTimer += OnUpdateTime;
        timer.onEndTimer += Hide;
        OfferSkip();
    }

    public override void Hide()
    {
        if (!IsShowed)
            return;
        base.Hide();
        timer!.OnUpdateTimer -= OnUpdateTime;
        timer.onEndTimer -= Hide;
    }

    public void Skip() => timer!.Skip();

    public void SkipVIP()
    {
        timer!.SkipVIP();
        OfferSkip();
    }

    public void FullSkip() => timer!.FullSkip();

    protected override void OnCreate() => skipTimeButton.OnWatched += OfferSkip;

    /// <summary>Reports that a film was offered, if there is time left to skip. Where nothing is sold, the timer
    /// reports that itself.</summary>
    void OfferSkip()
    {
        if (timer!.RemainingTime > 0 && skipTimeButton.IsButtonInteractable && !Plovex.gameConfig.IsShopClosed)
            timer.RewardTrackOffer(RewardType.Screen);
    }

    void OnUpdateTime(float time, float normalizedTime)
    {
        slider.fillAmount = normalizedTime;
        if ((int)time == shownSecond)
            return;
        shownSecond = (int)time;
        timeText.text = TimeStaticService.FormatClock(System.Math.Max(1, shownSecond));
        gemsButton.UpdateData(RootDatabase.Get<GemsCurrencyConfig>()!.GetRubyPricePerSkipSeconds(shownSecond),
            timer!.AdPlacementKey);
        skipText.Show(timer);
        fullSwitch.SetFullTimeSkip(timer.IsEnoughToSkipFullTime());
    }
}
