using System;

namespace Dunefall.Game.Remote;

/// <summary>How the services on the net are started. The file assets/services.json sets the fields.</summary>
public sealed class PlovexConfig
{
    /// <summary>By which they know the game.</summary>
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

    /// <summary>The unit and what it earned, or what was shown.</summary>
    public Action<string, double>? onAdRevenuePaid { get; set; }
    public Action<string, string>? onAdDisplayed { get; set; }
    public Action? onNoAdsOffer { get; set; }
    public Action<string>? onNotificationToken { get; set; }
}
