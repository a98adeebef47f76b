using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Monetisation.Vip;

/// <summary>Shows how much longer the player has VIP.</summary>
public sealed class UIVipStatus : UIElement
{
    const int SecondsPerDay = 86_400;

    VipCustomTimerService? timerService;
    int shownSecond;

    /// <summary>Shows the days that are left, such as "3d".</summary>
    public required Label daysText;

    /// <summary>Shows the hours that are left, such as "5h", or the minutes in the last hour of a day. On the last day,
    /// it is a running clock.</summary>
    public required Label hourseText;

    /// <summary>Called when the service starts.</summary>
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
        int withinDay = shownSecond % SecondsPerDay;
        daysText.text = LocalizationUtilities.GetLocalizationDuration(shownSecond - withinDay);
        hourseText.text = withinDay == shownSecond
            ? TimeStaticService.FormatClock(withinDay)
            : LocalizationUtilities.GetLocalizationDuration(withinDay, mostUnits: 1);
    }
}
