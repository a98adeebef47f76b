namespace Dunefall.Game.Remote;

/// How the services on the net behave while nothing real stands behind them. The file assets/stand-in.json sets the
/// fields, so that each misfortune can be tried.
public sealed class StandIn
{
    /// Off: they never get ready, and no film comes.
    public bool isOnline = true;
    public float secondsToStart = 0.4f;

    /// Films that the player didn't ask for. Off: each is over at once, and counts all the same.
    public bool showsInterstitials;

    /// From one of them to the next.
    public float minutesBetweenInterstitials = 3;
    public float secondsToLoadFilm = 0.4f;
    public float interstitialSeconds = 5, rewardedSeconds = 5;

    /// Where no film is to be had, such as "ad_rewarded_upgrades".
    public string[] withoutFilms = [];

    /// A film is to be had, and then the services refuse to show it.
    public bool refusesInterstitials;

    /// Every film ends half way, as when the player closes it.
    public bool breaksOff;

    /// From the player's yes in the store until it answers.
    public float secondsToBuy = 0.8f;

    /// Whether the player lives where he must be asked for consent; null when nobody knows.
    public bool? gdprApplies;

    /// The addresses of pages; a button that would open one is hidden without it.
    public string privacyPolicy = "", supportPage = "";

    /// Of the store, where who likes the game can say so. Nothing opens without it.
    public string store = "";
}
