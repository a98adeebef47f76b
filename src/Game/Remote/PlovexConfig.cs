using System;

namespace Dunefall.Game.Remote;

/// How the services on the net are started. The file assets/services.json sets the fields.
public sealed class PlovexConfig
{
    /// By which they know the game.
    public string appKey = "";
    public string bannerAdUnitId = "", interstitialAdUnitId = "", rewardedAdUnitId = "";
    public bool attributionConfigUpdate;
    public PlovexLanguage overrideSystemLanguage = PlovexLanguage.English;
    public int overrideAnalyticSegment = -1;
    public bool disableAutoBanner, disableAutoBannerTimeouts, disableInterstitial, customNotificationRequest, useCustomGdprConsentPopup;

    public Action? onRemoteConfigUpdated { get; set; }
    public Action<int>? onCatalogueReward { get; set; }

    /// The unit and what it earned, or what was shown.
    public Action<string, double>? onAdRevenuePaid { get; set; }
    public Action<string, string>? onAdDisplayed { get; set; }
    public Action? onNoAdsOffer { get; set; }
    public Action<string>? onNotificationToken { get; set; }
}
