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

    /// <summary>Days and hours, such as "3d" and "5h". On the last day the second label is a running clock.</summary>
    public required Label daysText;
    public required Label hourseText;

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
        var (days, hours, _, _) = TimeStaticService.FormatTimeSeparateDHMS(shownSecond);
        daysText.text = days == "" ? "" : LocalizationConfig.GetLocalizationFromKey("vip_days_left", days);
        hourseText.text = days == ""
            ? TimeStaticService.FormatClock(shownSecond)
            : LocalizationUtilities.GetLocalizationTime(hours, LocalizationUtilities.TimeType.Reduced);
    }
}
