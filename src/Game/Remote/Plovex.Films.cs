using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;

namespace Dunefall.Game.Remote;

public static partial class Plovex
{
    const string PremiumKey = "plovex_premium";
    const string FilmPath = "Film";

    static Film? film;
    static double lastFilmAt;

    /// <summary>True if the player has bought the game without interstitials and banners. This is stored on the device,
    /// apart from the save.</summary>
    public static bool isPremium => Preferences.GetInt(PremiumKey) == 1;

    public static void enablePremium() => Preferences.Set(PremiumKey, 1);
    public static void disablePremium() => Preferences.Set(PremiumKey, 0);

    public static void showBanner() => Report("banner shown");
    public static void hideBanner() => Report("banner hidden");

    /// <summary>Returns false until some minutes have passed since the last film.</summary>
    public static bool isInterstitialAvailable(string place, bool countdown) =>
        isRewardedAvailable(place) && !isPremium && !Settings.disableInterstitial
        && GameTime.realTime >= lastFilmAt + standIn.minutesBetweenInterstitials * 60;

    public static bool isRewardedAvailable(string place) =>
        isInitialized && film == null && Array.IndexOf(standIn.withoutFilms, place) < 0;

    /// <summary>Returns false if nothing is shown. The callback isn't called then.</summary>
    public static bool showInterstitial(string place, Action onClose, bool countdown)
    {
        if (standIn.refusesInterstitials)
            return false;
        if (standIn.showsInterstitials)
            Show(Settings.interstitialAdUnitId, place, standIn.interstitialSeconds, _ => onClose());
        else
        {
            lastFilmAt = GameTime.realTime;
            onClose();
        }
        return true;
    }

    /// <summary>Shows a film. When it is over, calls back with true if the player has watched it to its end.</summary>
    public static void showRewarded(string place, Action<bool> onClose) =>
        Show(Settings.rewardedAdUnitId, place, standIn.rewardedSeconds, onClose);

    internal static float SecondsToBuy => standIn.secondsToBuy;

    public static void trackPurchase(Purchases.Product product) => Report($"bought: {product.id}, {product.price}");
    public static void trackRewardedOffer(string place, string extra) => Report($"film offered: {place}");

    static void Show(string unit, string place, float seconds, Action<bool> onClose)
    {
        var screen = Resources.Load<Template>(FilmPath)?.Compose() ?? new SceneObject(FilmPath) { new Film() };
        film = screen.Get<Film>()!;
        film.Begin(standIn.secondsToLoadFilm, seconds, standIn.breaksOff, isSeen =>
        {
            film = null;
            lastFilmAt = GameTime.realTime;
            Report($"film {(isSeen ? "seen" : "closed early")}: {place}");
            onClose(isSeen);
        });
        SceneManager.Active.Add(screen);
        screen.KeepAcrossScenes();
        Settings.onAdDisplayed?.Invoke(unit, place);
    }

    static void ForgetFilms() => (film, lastFilmAt) = (null, 0);
}
