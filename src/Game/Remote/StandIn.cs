namespace Dunefall.Game.Remote;

/// How the services on the net behave while nothing real stands behind them. The file assets/stand-in.json sets the
/// fields, so that each misfortune can be tried.
public sealed class StandIn
{
    /// Off: they never get ready, and no film comes.
    public bool isOnline = true;
    public float secondsToStart = 0.4f;

    /// From one film to the next that the player didn't ask for.
    public float minutesBetweenInterstitials = 3;
    public float secondsToLoadFilm = 0.4f;
    public float interstitialSeconds = 5, rewardedSeconds = 10;

    /// Where no film is to be had, such as "ad_rewarded_upgrades".
    public string[] withoutFilms = [];

    /// A film is to be had, and then the services refuse to show it.
    public bool refusesInterstitials;

    /// Every film ends half way, as when the player closes it.
    public bool breaksOff;

    /// Whether the player lives where he must be asked for consent; null when nobody knows.
    public bool? gdprApplies;
    public string privacyPolicy = "https://dunefall.example/privacy";
    public string supportPage = "https://dunefall.example/support";
}
