using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Monetisation.Vip;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Monetisation.Offers;

/// <summary>Offers VIP, either for money or as a free trial.</summary>
public sealed class UIVipPopup : OfferPopup
{
    const float SecondsToCloseButton = 3;
    const float SecondsToGrow = 0.35f;

    public bool freeTrial;

    /// <summary>In the window of the free trial, this button appears a few seconds late.</summary>
    public RectTransform? closeButton;
    public VipBonusesLocalization? durationText;

    /// <summary>Shows the length of the free trial, such as "20 min".</summary>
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
        closeButton.TweenScale(1, SecondsToGrow).SetDelay(SecondsToCloseButton).SetEase(Ease.OutBack);
        Plovex.trackEvent("show_vip_trial");
    }

    /// <summary>Starts the free trial. Each player can have it only once.</summary>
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
        freeTrialDurationText?.text =
            LocalizationUtilities.GetLocalizationDuration(config.FreeTrialVipDurationSeconds);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UpdateDurationText();
    }
}
