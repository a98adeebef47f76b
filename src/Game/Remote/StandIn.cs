namespace Dunefall.Game.Remote;

/// <summary>How the services on the net behave while nothing real stands behind them. The file assets/stand-in.json
/// sets the fields, so that each misfortune can be tried.</summary>
public sealed class StandIn
{
    /// <summary>Off: they never get ready, and no film comes.</summary>
    public bool isOnline = true;
    public float secondsToStart = 0.4f;

    /// <summary>Films that the player didn't ask for. Off: each is over at once, and counts all the same.</summary>
    public bool showsInterstitials;

    /// <summary>From one of them to the next.</summary>
    public float minutesBetweenInterstitials = 3;
    public float secondsToLoadFilm = 0.4f;
    public float interstitialSeconds = 5;
    public float rewardedSeconds = 5;

    /// <summary>Where no film is to be had, such as "ad_rewarded_upgrades".</summary>
    public string[] withoutFilms = [];

    /// <summary>A film is to be had, and then the services refuse to show it.</summary>
    public bool refusesInterstitials;

    /// <summary>Every film ends half way, as when the player closes it.</summary>
    public bool breaksOff;

    /// <summary>From the player's yes in the store until it answers.</summary>
    public float secondsToBuy = 0.8f;

    /// <summary>Whether the player lives where he must be asked for consent; null when nobody knows.</summary>
    public bool? gdprApplies;

    /// <summary>The addresses of pages; a button that would open one is hidden without it.</summary>
    public string privacyPolicy = "";
    public string supportPage = "";

    /// <summary>Of the store, where who likes the game can say so. Nothing opens without it.</summary>
    public string store = "";
}
