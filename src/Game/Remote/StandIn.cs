namespace Dunefall.Game.Remote;

/// <summary>Decides how the online services behave, which aren't real. The file assets/stand-in.json sets the fields,
/// so that every failure can be tried out.</summary>
public sealed class StandIn
{
    /// <summary>Set to false to play without a network: the services never become ready, and no films are
    /// available.</summary>
    public bool isOnline = true;
    public float secondsToStart = 0.4f;

    /// <summary>Shows films that the player hasn't asked for. If this is false, each is over at once, but still counts
    /// as shown.</summary>
    public bool showsInterstitials;

    public float minutesBetweenInterstitials = 3;
    public float secondsToLoadFilm = 0.4f;
    public float interstitialSeconds = 5;
    public float rewardedSeconds = 5;

    /// <summary>Places where no film is available, such as "ad_rewarded_upgrades".</summary>
    public string[] withoutFilms = [];

    /// <summary>Offers interstitials as available, but refuses to show them.</summary>
    public bool refusesInterstitials;

    /// <summary>Ends every film half way, as if the player had closed it.</summary>
    public bool breaksOff;

    /// <summary>Seconds from the player's confirmation until the store answers.</summary>
    public float secondsToBuy = 0.8f;

    /// <summary>True if the player lives where the law requires his consent, or null if that is unknown.</summary>
    public bool? gdprApplies;

    /// <summary>Address of the page about privacy. If an address is empty, the button that would open the page is
    /// hidden.</summary>
    public string privacyPolicy = "";
    public string supportPage = "";

    /// <summary>Address of the store's page on which players can rate the game. If it is empty, nothing
    /// opens.</summary>
    public string store = "";
}
