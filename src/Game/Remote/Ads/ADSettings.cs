using Dunefall.Engine.Assets;

namespace Dunefall.Game.Remote.Ads;

/// <summary>Settings for advertisements.</summary>
public sealed class ADSettings : ConfigurationAsset
{
    public bool mediationDebug;

    /// <summary>Switches advertisements on. It is set to true again at every start of the game.</summary>
    public bool enableAds = true;

    /// <summary>Logs each request for an advertisement.</summary>
    public bool enabledLogs;

    public string interstitialAdUnitId = "";
    public string rewardedAdUnitId = "";
    public string bannerAdUnitId = "";
}
