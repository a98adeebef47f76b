using System;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Monetisation.Vip;

/// <summary>How much longer the player has VIP.</summary>
public sealed class UIVipStatus : UIElement
{
    VipCustomTimerService? timerService;
    int shownSecond;

    /// <summary>The second one tells minutes when there are no hours; seconds count on the last day.</summary>
    public required Label daysText, hourseText, secondsText;

    /// <summary>When the service begins.</summary>
    public void Init(VipCustomTimerService vipService)
    {
        timerService = vipService;
        IAPHandler.onVipEnabled += Show;
        IAPHandler.onVipDisabled += Hide;
        sceneObject.SetActive(IAPHandler.HasVIP);
    }

    public override void Show()
    {
        if (IAPHandler.HasVIP)
            base.Show();
        else
            sceneObject.SetActive(false);
    }

    protected override void Update()
    {
        if (timerService is not { IsRunning: true } || shownSecond == (int)timerService.SecondsLeft)
            return;
        shownSecond = (int)timerService.SecondsLeft;
        var (days, hours, minutes, seconds) = TimeStaticService.FormatTimeSeparateDHMS(shownSecond);
        daysText.text = days == "" ? "" : LocalizationConfig.GetLocalizationFromKey("vip_days_left", days);
        hourseText.text = Translate(hours == "" ? minutes : hours);
        secondsText.text = days == "" ? Translate(seconds) : "";
    }

    static string Translate(string time) => LocalizationUtilities.GetLocalizationTime(time, LocalizationUtilities.TimeType.Reduced, removeColon: true);
}
