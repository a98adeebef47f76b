using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Monetisation.Shop;
using Dunefall.Game.Monetisation.Vip;
using Dunefall.Game.Remote;
using static Dunefall.Game.Monetisation.Purchases.IAPManager;

namespace Dunefall.Game.Monetisation.Purchases;

/// <summary>Gives players what they have bought, and knows who has VIP or plays without advertisements. In a scene, it
/// also shows or hides the button that offers the game without advertisements.</summary>
public sealed class IAPHandler : Component
{
    const string NoAdsKey = "Noads";
    const string NoAdsVipKey = "noads_vip";
    const string VipKey = "Vip";
    const string TrialKey = "vip_trial";
    const float SecondsToCount = 0.5f;

    public required CanvasGroup noAdsButtonCanvas;

    /// <summary>Raised when the advertisements are switched off. At the end of each scene, all listeners of this and
    /// the following events are removed.</summary>
    public static event Action? onNoAdsEnabled;
    public static event Action? onNoAdsDisabled;
    public static event Action? onVipEnabled;
    public static event Action? onVipDisabled;
    public static event Action? onBuyVip;

    static IAPHandler() => ProcessState.OnReset(ForgetListeners);

    public static bool HasVIP => SaveServicePrefs.ReadInt(VipKey) == 1;
    public static bool noadsEnabled => SaveServicePrefs.ReadInt(NoAdsKey) == 1;

    /// <summary>True if the player sees no advertisements because he has VIP.</summary>
    public static bool noadsEnabledVip => SaveServicePrefs.ReadInt(NoAdsVipKey) == 1;
    public static bool IsTrialTaken => SaveServicePrefs.ReadInt(TrialKey) == 1;

    static PurchasesConfig Config => RootDatabase.Get<PurchasesConfig>()!;

    protected override void OnStart()
    {
        onNoAdsEnabled += HideNoAdsButton;
        onVipEnabled += HideNoAdsButton;
        onNoAdsDisabled += ShowNoAdsButton;
        onVipDisabled += ShowNoAdsButton;
        HideNoAdsButton();
    }

    protected override void OnDestroy() => ForgetListeners();

    /// <summary>Gives the player what he has bought. With <paramref name="realBuy"/> he also gets a bonus of gems and
    /// coins, but not when a purchase is restored. Everything is saved together.</summary>
    public static void BuyProduct(string productID, bool realBuy)
    {
        switch (GetPurchaseType(productID))
        {
            case PurchaseType.NoAds:
                BuyNoAds(realBuy);
                break;
            case PurchaseType.VIP:
                BuyVip(realBuy);
                break;
            case >= PurchaseType.GemsTier1 and <= PurchaseType.GemsTier6 and var type:
                BuyGems(Config.ShopGemsCount[type - PurchaseType.GemsTier1],
                    $"shop_gems_tier_{type - PurchaseType.GemsTier1 + 1}");
                break;
            case { } type:
                BuyCoins(
                    Config.ShopCoinsCountCalculator.GetPricesWithLevel(TreeLevel.Get())[type - PurchaseType.CoinsTier1],
                    $"shop_coins_tier_{type - PurchaseType.CoinsTier1 + 1}");
                break;
        }
    }

    /// <summary>Gives the player a pack of gems. The smallest pack is tier 0.</summary>
    public static void BuyGemsByTier(int tier)
    {
        if (tier is >= 0 and < 6)
            BuyProduct(GetPurchaseID(PurchaseType.GemsTier1 + tier), realBuy: true);
    }

    public static void BuyNoAds(bool realBuy)
    {
        if (realBuy)
            AddBonus(Config.NoadsGemsCount, Config.NoadsCoinsCount, "buy_noads");
        EnableNoAds(save: true);
    }

    public static void BuyVip(bool realBuy)
    {
        if (realBuy)
        {
            AddBonus(Config.VipGemsCount, Config.VipCoinsCount, "buy_vip");
            DiNodeExternal.Get<VideoCountGroupService>()?.RestoreAllCounters();
        }
        EnableVIP(save: true, Config.VipDurationSeconds);
        onBuyVip?.Invoke();
    }

    public static void BuyGems(int count, string place) => AddAndSave(count, 0, place);
    public static void BuyCoins(int count, string place) => AddAndSave(0, count, place);

    public static void EnableNoAds(bool save) => SetNoAds(true, save, onNoAdsEnabled);
    public static void DisableNoAds(bool save) => SetNoAds(false, save, onNoAdsDisabled);
    public static void CancelNoAds() => DisableNoAds(save: true);

    public static void CheckNoAds()
    {
        if (noadsEnabled)
            EnableNoAds(save: false);
    }

    public static void EnableVIP(bool save, int seconds)
    {
        SaveServicePrefs.SetInt(VipKey, 1);
        EnableNoAdsVIP();
        DiNodeExternal.Get<VipCustomTimerService>()?.RunTimer(seconds);
        SaveIf(save);
        onVipEnabled?.Invoke();
    }

    public static void DisableVIP(bool save)
    {
        SaveServicePrefs.SetInt(VipKey, 0);
        DisableNoAdsVIP();
        SaveIf(save);
        onVipDisabled?.Invoke();
    }

    /// <summary>Switches off the advertisements as long as the player has VIP. If he has bought the game without
    /// advertisements, this changes nothing.</summary>
    public static void EnableNoAdsVIP() => SetNoAdsVip(true);
    public static void DisableNoAdsVIP() => SetNoAdsVip(false);

    /// <summary>Starts the free trial of VIP. Each player can have it only once.</summary>
    public static void EnableVipFreeTrial()
    {
        SaveServicePrefs.SetInt(TrialKey, 1);
        DiNodeExternal.Get<VideoCountGroupService>()?.RestoreAllCounters();
        EnableVIP(save: true, Config.FreeTrialVipDurationSeconds);
        Plovex.trackEvent("get_vip_trial");
    }

    public static void RestoreProducts() => IAPCustomManager?.RestorePurchases();

    public void HideNoAdsButton()
    {
        if (HasVIP || noadsEnabled)
            ShowButton(false);
    }

    public void ShowNoAdsButton()
    {
        if (!HasVIP && !noadsEnabled)
            ShowButton(true);
    }

    void ShowButton(bool isShown)
    {
        noAdsButtonCanvas.interactable = isShown;
        noAdsButtonCanvas.alpha = isShown ? 1 : 0;
        noAdsButtonCanvas.sceneObject.SetActive(isShown);
    }

    static void SetNoAds(bool isOn, bool save, Action? raised)
    {
        SaveServicePrefs.SetInt(NoAdsKey, isOn ? 1 : 0);
        SetPremium(isOn);
        SaveIf(save);
        raised?.Invoke();
    }

    static void SetNoAdsVip(bool isOn)
    {
        if (noadsEnabled)
            return;
        SaveServicePrefs.SetInt(NoAdsVipKey, isOn ? 1 : 0);
        SetPremium(isOn);
    }

    static void SetPremium(bool isOn)
    {
        if (isOn)
            Plovex.enablePremium();
        else
            Plovex.disablePremium();
    }

    /// <summary>Gives the player gems and coins. The shop counts them up on the screen.</summary>
    static void AddBonus(int gems, int coins, string place)
    {
        Add(gems, coins, place);
        UIManager.GetModule<UI_IAP_Shop>()?.UpdateShopMoneys(1);
    }

    static void AddAndSave(int gems, int coins, string place)
    {
        Add(gems, coins, place);
        User.GetData().SaveData();
    }

    static void Add(int gems, int coins, string place)
    {
        if (gems > 0)
            User.GetData().AddMoneys(gems, MoneyType.HardCurrency, animateTime: SecondsToCount, place: place);
        if (coins > 0)
            User.GetData().AddMoneys(coins, MoneyType.SoftCurrency, animateTime: SecondsToCount, place: place);
    }

    static void SaveIf(bool save)
    {
        if (save)
            User.GetData().SaveData();
    }

    static void ForgetListeners()
    {
        onNoAdsEnabled = null;
        onNoAdsDisabled = null;
        onVipEnabled = null;
        onVipDisabled = null;
        onBuyVip = null;
    }
}
