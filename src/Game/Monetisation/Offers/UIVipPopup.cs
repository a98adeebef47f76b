using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Monetisation.Vip;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Monetisation.Offers;

/// Offers VIP, or a first taste of it for nothing.
public sealed class UIVipPopup : OfferPopup
{
    const float SecondsToClose = 3, SecondsToGrow = 0.35f;

    public bool freeTrial;

    /// Comes late to who is offered something for nothing.
    public RectTransform? closeButton;
    public VipBonusesLocalization? durationText;

    /// In minutes.
    public Label? freeTrialDurationText;

    public override bool ShowPopup => !IAPHandler.HasVIP && config.EnableVIP;

    protected override (int gems, int coins) Bonus => (config.VipGemsCount, config.VipCoinsCount);

    public override void Show()
    {
        if (!ShowPopup || IsShowed)
            return;
        base.Show();
        UpdateDurationText();
        if (!freeTrial || closeButton is null)
            return;
        Tweening.KillOf(closeButton);
        closeButton.LocalScale = default;
        closeButton.TweenScale(1, SecondsToGrow).SetDelay(SecondsToClose).SetEase(Ease.OutBack);
        Plovex.trackEvent("show_vip_trial");
    }

    /// Once for every player.
    public void GetFreeTrial()
    {
        if (IAPHandler.IsTrialTaken)
            Hide();
        else
            IAPHandler.EnableVipFreeTrial();
    }

    public void UpdateDurationText()
    {
        durationText?.Localize();
        if (freeTrialDurationText is not null)
            freeTrialDurationText.text = TimeStaticService.FormatTimeSeparateDHMS(config.FreeTrialVipDurationSeconds).minutes.TrimEnd('m') + "\n " + LocalizationConfig.GetLocalizationFromKey("timer_min", "min");
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UpdateDurationText();
    }
}
