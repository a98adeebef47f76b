using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Interface.Screens;

/// <summary>Asks how the player likes the game. The question comes after a finished step, at most three times, and
/// never again after an answer.</summary>
public sealed class UIRateUs : UIElement
{
    const string DaysKey = "RateUs_DaysPassed";
    const string StampKey = "RateUs_TimeStamp";
    const string AttemptsKey = "RateUs_Attempts";
    const string StorePage = "/store/apps/details?id=";
    const string Package = "com.dunefall";
    const int MostAttempts = 3;
    const int SecondsPerDay = 86_400;
    const int BestRating = 5;

    /// <summary>Seconds after a finished step in which the question may appear. Later the player is busy with the next
    /// step.</summary>
    const float SecondsAfterStep = 12;

    static int daysPassed;
    static int totalCount;
    static string timestamp = "";

    /// <summary>True once the question is due and hasn't been answered yet.</summary>
    static bool isDue;

    int rating;
    double latest;

    Act Question => field ??= new(Rank.Rating)
    {
        begin = Show, isOn = () => IsShowed, end = Hide, canBegin = () => !coversGoal(),
        needsCardsPlace = () => (Canvas.IsPortrait || ScreenPlace.IsTablet) && (IsShowed || !coversGoal()),
        isPointless = () => !isDue || GameTime.time > latest,
    };

    /// <summary>Whether the question would cover what the current step is about. It waits then. Unless set, it covers
    /// nothing.</summary>
    public Func<bool> coversGoal = static () => false;

    public required Button rateUsButton;
    public required List<RectTransform> stars;

    static UIRateUs() => ProcessState.OnReset(() =>
    {
        InitedAtAppStart = false;
        PopupCurrentTimer = 0;
        isDue = false;
        daysPassed = 0;
        totalCount = 0;
        timestamp = "";
    });

    /// <summary>True once the countdown to the question has begun in this process. It goes on from scene to
    /// scene.</summary>
    public static bool InitedAtAppStart { get; private set; }
    /// <summary>Seconds left until the question is due.</summary>
    public static float PopupCurrentTimer { get; private set; }

    /// <summary>Starts the countdown or goes on with it. Called at the start of every game scene.</summary>
    public void InitializeRateUs()
    {
        SaveServicePrefs.onSaveCallback -= Save;
        SaveServicePrefs.onSaveCallback += Save;
        Load();
        if (!InitedAtAppStart)
        {
            InitedAtAppStart = true;
            PopupCurrentTimer = Plovex.gameConfig.rateus_show_popup_delay;
        }
        else if (PopupCurrentTimer <= 0)
            return;
        float wait = MathF.Max(0, PopupCurrentTimer);
        Tweening.Virtual(wait, 0, wait, static left => PopupCurrentTimer = left).SetEase(Ease.Linear)
            .OnComplete(static () => isDue = true);
    }

    /// <summary>Asks when nothing else is to be seen, if the question is due. Called after each finished step of the
    /// story.</summary>
    public void NoteStep()
    {
        if (!isDue || !RateUsAvaialble())
            return;
        latest = GameTime.time + SecondsAfterStep;
        Spotlight.Await(Question);
    }

    public override void Show()
    {
        if (!RateUsAvaialble())
            return;
        Log.Message("rateus. The player is asked how he likes the game.");
        base.Show();
    }

    /// <summary>Closes the question and counts it as asked. It comes again in another visit, unless the player has
    /// chosen some stars.</summary>
    public override void Hide()
    {
        Plovex.showCustomRateAppPopup(rating);
        Plovex.trackEvent("rate_us", rating);
        base.Hide();
        CountAttempt();
        rating = 0;
        isDue = false;
    }

    public void SetStar(int index)
    {
        for (int i = 0; i < stars.Count; i++)
            stars[i].sceneObject.SetActive(i < index);
        rating = index;
        rateUsButton.interactable = true;
    }

    /// <summary>Takes the player's rating. A player who gave the best one is led to the store to rate the game
    /// there.</summary>
    public void RateUs()
    {
        Log.Message($"The player gives {rating} of {BestRating} stars");
        if (rating == BestRating)
            OpenStore();
        Hide();
        UIRibbon.Tell(LocalizationConfig.GetLocalizationFromKey("rate_thanks", "Thank you!"), Sprite.Pictogram("star"));
    }

    public bool RateUsAvaialble() => totalCount < MostAttempts;

    public void CountAttempt()
    {
        daysPassed = 0;
        totalCount = rating > 0 ? MostAttempts : totalCount + 1;
    }

    public bool ShowNativeRateUs()
    {
        Plovex.showRateAppPopup();
        Plovex.trackEvent("rate_us", -1);
        return true;
    }

    static void OpenStore()
    {
        if (Settings.GetSettings().rateUsOverrideGameUrl is { Length: > 0 } own)
            Application.Open(own);
        else if (Plovex.GetStore() is { Length: > 0 } store)
            Application.Open(store + StorePage + Uri.EscapeDataString(Package));
    }

    static void Load()
    {
        daysPassed = SaveServicePrefs.ReadInt(DaysKey);
        timestamp = SaveServicePrefs.GetString(StampKey);
        totalCount = SaveServicePrefs.ReadInt(AttemptsKey);
        if (timestamp == "")
            timestamp = StringUtilities.GetTimestampString();
        else if (StringUtilities.SecondsPassedFromTimestamp(timestamp) > SecondsPerDay)
        {
            daysPassed++;
            timestamp = StringUtilities.GetTimestampString();
        }
    }

    static void Save()
    {
        SaveServicePrefs.SetInt(DaysKey, daysPassed);
        SaveServicePrefs.SetString(StampKey, timestamp);
        SaveServicePrefs.SetInt(AttemptsKey, totalCount);
    }
}
