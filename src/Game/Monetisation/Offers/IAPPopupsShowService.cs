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

    /// <summary>Key under which 1 is saved from the step that offers the free trial until the player sees the
    /// offer.</summary>
    const string FreeVipKey = "free_vip_popup_waits";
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

    /// <summary>True once the story has reached the step from which VIP is offered.</summary>
    static bool IsVipEnabled => SaveServicePrefs.ReadInt(VipKey) == 1;

    public void Init()
    {
        if (Plovex.gameConfig.IsShopClosed)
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
        noAdsPopup.InitShow("Show_NoAds", config.NoadsShowAtInters, () => MayOffer(noAdsPopup));
        if (IsVipEnabled)
            vipPopup.InitShow("Show_Vip", config.VipShowAtReward, () => MayOffer(vipPopup));
        if (SaveServicePrefs.ReadInt(FreeVipKey) == 1)
            ForceShowFreeVipPopup();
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
        if (Plovex.gameConfig.IsShopClosed)
            return;
        SaveServicePrefs.SetInt(VipKey, 1);
        var counts =
            config.VipShowAtReward.Select(static count => count + AdvertisingAdapter.ShowedRewardsSessionCount);
        vipPopup.InitShow("Show_Vip", counts, () => MayOffer(vipPopup));
    }

    public void ForceShowVipPopup() => vipPopup.ForceShow();

    /// <summary>Offers the free trial of VIP. For a player who is still new to the game, this happens a little
    /// later. If he leaves the scene or the game before that, or has VIP already, the offer waits in the
    /// save.</summary>
    public void ForceShowFreeVipPopup()
    {
        if (IAPHandler.IsTrialTaken)
            return;
        SaveServicePrefs.SetInt(FreeVipKey, 1);
        if (!beginning.IsShowed)
        {
            beginning.OnShowed += ForceShowFreeVipPopup;
            return;
        }
        if (!IsUseful(freeVipPopup))
            return;
        NoteOffer();
        freeVipPopup.ForceShow(onShown: static () => SaveServicePrefs.SetInt(FreeVipKey, 0));
    }

    bool MayOffer(ShowObjectsWithVideo offer) =>
        IsVipEnabled && beginning.IsShowed && !hasOffered && !offer.IsShowed && IsUseful(offer);

    /// <summary>Returns false if the player already has what the window offers, so it wouldn't open.</summary>
    static bool IsUseful(ShowObjectsWithVideo offer) =>
        Array.TrueForAll(offer.UIObjects, static window => window is not OfferPopup { ShowPopup: false });

    static void NoteOffer() => hasOffered = true;
}
