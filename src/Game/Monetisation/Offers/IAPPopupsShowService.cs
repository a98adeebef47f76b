using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Ads;

namespace Dunefall.Game.Monetisation.Offers;

/// <summary>Decides when a player first sees the buttons of the shop, and when the game offers him something. Each
/// offer appears by itself only once. There is at most one until the game is closed, and none before the player knows
/// the game.</summary>
public sealed class IAPPopupsShowService : IServiceInit, IServiceDisable
{
    const string VipKey = "vip_popup_enabled";
    const float SecondsToFirstOffer = 1800;

    static bool hasOffered;

    readonly ShowObjectWithDelay beginning = new() { showAfterFirstTime = true };

    static IAPPopupsShowService() => ProcessState.OnReset(() => hasOffered = false);

    public required PurchasesConfig config;

    /// <summary>Shows the buttons that lead to the shop.</summary>
    public required ShowObjectsWithVideo shopButtons;
    public required ShowObjectsWithVideo noAdsPopup;
    public required ShowObjectsWithVideo vipPopup;
    public required ShowObjectsWithVideo freeVipPopup;

    public event Action? OnShopButtonsShowed;

    public bool ShopButtonsEnabled { get; private set; }

    static bool IsShopClosed => Plovex.gameConfig.disable_IAP == 1;

    /// <summary>True once the story has reached the step from which VIP is offered.</summary>
    static bool IsVipEnabled => SaveServicePrefs.ReadInt(VipKey) == 1;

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
        beginning.InitShow("Offers", SecondsToFirstOffer);
        noAdsPopup.OnShowed += NoteOffer;
        vipPopup.OnShowed += NoteOffer;
        noAdsPopup.InitShow("Show_NoAds", config.NoadsShowAtInters,
            () => MayOffer(noAdsPopup) && !IAPHandler.noadsEnabled && !IAPHandler.HasVIP);
        if (IsVipEnabled)
            vipPopup.InitShow("Show_Vip", config.VipShowAtReward, () => MayOffer(vipPopup));
    }

    public void OnDisable() { }

    public void OnDestroy()
    {
        foreach (var moment in new[] { shopButtons, noAdsPopup, vipPopup, freeVipPopup })
            moment.Destroy();
        beginning.Destroy();
    }

    public void OnButtonsShowed()
    {
        ShopButtonsEnabled = true;
        OnShopButtonsShowed?.Invoke();
    }

    /// <summary>Begins to count films for the offer of VIP. Those that the player has watched before don't
    /// count.</summary>
    public void EnableVipPopup()
    {
        if (IsShopClosed)
            return;
        SaveServicePrefs.SetInt(VipKey, 1);
        var counts =
            config.VipShowAtReward.Select(static count => count + AdvertisingAdapter.ShowedRewardsSessionCount);
        vipPopup.InitShow("Show_Vip", counts, () => MayOffer(vipPopup));
    }

    public void ForceShowVipPopup() => vipPopup.ForceShow();

    /// <summary>Offers the free trial of VIP. For a player who is still new to the game, this happens a little
    /// later.</summary>
    public void ForceShowFreeVipPopup()
    {
        if (IAPHandler.IsTrialTaken)
            return;
        if (!beginning.IsShowed)
        {
            beginning.OnShowed += ForceShowFreeVipPopup;
            return;
        }
        NoteOffer();
        freeVipPopup.ForceShow();
    }

    bool MayOffer(ShowObjectsWithVideo offer) => IsVipEnabled && beginning.IsShowed && !hasOffered && !offer.IsShowed;

    static void NoteOffer() => hasOffered = true;
}
