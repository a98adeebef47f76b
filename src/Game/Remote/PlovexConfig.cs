namespace Dunefall.Game.Remote;

/// <summary>Settings with which the online services are started. The file assets/services.json sets the
/// fields.</summary>
public sealed class PlovexConfig
{
    /// <summary>Tells the services which game this is.</summary>
    public string appKey = "";
    public string bannerAdUnitId = "";
    public string interstitialAdUnitId = "";
    public string rewardedAdUnitId = "";
    public bool attributionConfigUpdate;
    public PlovexLanguage overrideSystemLanguage = PlovexLanguage.English;
    public int overrideAnalyticSegment = -1;
    public bool disableAutoBanner;
    public bool disableAutoBannerTimeouts;
    public bool disableInterstitial;
    public bool customNotificationRequest;
    public bool useCustomGdprConsentPopup;

    public Action? onRemoteConfigUpdated { get; set; }
    public Action<int>? onCatalogueReward { get; set; }

    /// <summary>Called with an advertisement's unit and the money that it has earned.</summary>
    public Action<string, double>? onAdRevenuePaid { get; set; }

    /// <summary>Called with an advertisement's unit and the place at which it is shown.</summary>
    public Action<string, string>? onAdDisplayed { get; set; }
    public Action? onNoAdsOffer { get; set; }
    public Action<string>? onNotificationToken { get; set; }
}
