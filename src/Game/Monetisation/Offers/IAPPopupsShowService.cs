using System;
using System.Linq;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Ads;

namespace Dunefall.Game.Monetisation.Offers;

/// Decides when the player first sees the way into the shop, and when something is offered to him.
public sealed class IAPPopupsShowService : IServiceInit, IServiceDisable
{
    const string VipKey = "vip_popup_enabled";

    public required PurchasesConfig config;

    /// The four moments.
    public required ShowObjectsWithVideo shopButtons, noAdsPopup, vipPopup, freeVipPopup;

    public event Action? OnShopButtonsShowed;

    public bool ShopButtonsEnabled { get; private set; }

    static bool IsShopClosed => Plovex.gameConfig.disable_IAP == 1;

    public void Init()
    {
        if (IsShopClosed)
            return;
        shopButtons.InitShow("Show_IapButtons", [config.IapShowButtonsAtInter]);
        if (shopButtons.IsShowed)
            OnButtonsShowed();
        else
            shopButtons.OnShowed += OnButtonsShowed;
        if (Settings.GetSettings() is { isDebug: true, disableIAPPopups: true })
            return;
        noAdsPopup.InitShow("Show_NoAds", config.NoadsShowAtInters, static () => !IAPHandler.noadsEnabled && !IAPHandler.HasVIP);
        if (SaveServicePrefs.ReadInt(VipKey) == 1)
            vipPopup.InitShow("Show_Vip", config.VipShowAtReward);
    }

    public void OnDisable() { }

    public void OnDestroy()
    {
        foreach (var moment in new[] { shopButtons, noAdsPopup, vipPopup, freeVipPopup })
            moment.Destroy();
    }

    public void OnButtonsShowed()
    {
        ShopButtonsEnabled = true;
        OnShopButtonsShowed?.Invoke();
    }

    /// From now on it comes after so many more films.
    public void EnableVipPopup()
    {
        if (IsShopClosed)
            return;
        SaveServicePrefs.SetInt(VipKey, 1);
        vipPopup.InitShow("Show_Vip", config.VipShowAtReward.Select(static count => count + AdvertisingAdapter.ShowedRewardsSessionCount));
    }

    public void ForceShowVipPopup() => vipPopup.ForceShow();

    public void ForceShowFreeVipPopup()
    {
        if (!IAPHandler.IsTrialTaken)
            freeVipPopup.ForceShow();
    }
}
