using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Monetisation.Prices;
using Dunefall.Game.Upgrades.Timers;
using static Dunefall.Game.Reports.CustomEventsService;

namespace Dunefall.Game.Upgrades.Skips;

/// <summary>The ways to wait less: a film takes a part of the time, gems take all of it. It goes when the time is
/// over.</summary>
public sealed class UISkipTimePopup : HelpPopup
{
    public enum ProgressBarColor
    {
        /// <summary>Something grows.</summary>
        Green = 0,
        /// <summary>Things are made.</summary>
        Blue = 1,
    }

    ProcessTimer? timer;
    Image slider = null!;
    int shownSecond;

    /// <summary>What is being made, and how many of it.</summary>
    public required Image icon;
    public required Label resCountText;
    public required SceneObject resCountPanel;

    /// <summary>One for each colour.</summary>
    public required Image[] sliders;
    public required Label timeText;
    public required SkipButtonStateController skipTimeButton;
    public required SkipTimeTextDisplay skipText;
    public required SkipTimeFullSwitch fullSwitch;
    public required GemsButtonController gemsButton;

    /// <summary>Hidden where gems can't skip.</summary>
    public required SceneObject gemsWay;

    /// <summary>A building has no count.</summary>
    public void Init(ProcessTimer timer, Sprite? icon, int? count, bool isForGems)
    {
        this.timer = timer;
        this.icon.sprite = icon;
        resCountPanel.SetActive(count is not null);
        resCountText.text = "×" + count?.ToString(CultureInfo.InvariantCulture);
        gemsWay.SetActive(isForGems);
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

    /// <summary>While some of the time is left.</summary>
    void OfferSkip()
    {
        if (timer!.RemainingTime > 0 && skipTimeButton.IsButtonInteractable)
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
