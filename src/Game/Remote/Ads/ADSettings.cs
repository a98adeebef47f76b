using Dunefall.Engine.Assets;

namespace Dunefall.Game.Remote.Ads;

/// The switches of the advertisements.
public sealed class ADSettings : ConfigurationAsset
{
    public bool mediationDebug;

    /// Back on at every start of the game.
    public bool enableAds = true;

    /// Log each request.
    public bool enabledLogs;

    public string iosInterstitialAdUnitId = "", iosRewardedAdUnitId = "", iosBannerADUnitId = "";
    public string androidInterstitialAdUnitId = "", androidRewardedAdUnitId = "", androidBannerADUnitId = "";
}
