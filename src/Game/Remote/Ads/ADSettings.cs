using Dunefall.Engine.Assets;

namespace Dunefall.Game.Remote.Ads;

/// <summary>The switches of the advertisements.</summary>
public sealed class ADSettings : ConfigurationAsset
{
    public bool mediationDebug;

    /// <summary>Back on at every start of the game.</summary>
    public bool enableAds = true;

    /// <summary>Log each request.</summary>
    public bool enabledLogs;

    public string iosInterstitialAdUnitId = "";
    public string iosRewardedAdUnitId = "";
    public string iosBannerADUnitId = "";
    public string androidInterstitialAdUnitId = "";
    public string androidRewardedAdUnitId = "";
    public string androidBannerADUnitId = "";
}
