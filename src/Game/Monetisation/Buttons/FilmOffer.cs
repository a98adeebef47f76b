using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Sounds;
using static Dunefall.Game.Interface.Widgets.FilmButton;
using static Dunefall.Game.Monetisation.Limits.VideoCountGroupService;

namespace Dunefall.Game.Monetisation.Buttons;

/// <summary>Gives a reward for watching a film, on a <see cref="FilmButton"/>. Players with VIP get it without the
/// film. When all films are used up, the button waits until they are available again.</summary>
public abstract class FilmOffer : Component
{
    FilmButton Face => field ??= Get<FilmButton>()!;
    int shownSecond;
    int shownCount;

    public required GroupType group;

    /// <summary>Text on the button for players who have to watch a film.</summary>
    public (string Key, string English) film = ("film_watch", "WATCH");

    /// <summary>Text on the button for players with VIP.</summary>
    public (string Key, string English) vip = ("film_take", "TAKE");

    /// <summary>Returns a text such as "+2" that is shown in place of <see cref="film"/> and
    /// <see cref="vip"/>.</summary>
    public Func<string>? amount;

    public Counter_State GetState { get; private set; }
    public bool IsButtonInteractable => Button.interactable;

    /// <summary>True if the player may watch as many films as he likes.</summary>
    public virtual bool IsOnlyVideoWithoutCounter => Films.WatchedCountMax <= 0;

    /// <summary>Number of films that the player can watch before he has to wait.</summary>
    public int HowManyLeft => Films.Left;

    protected CountGroup Films => field ??= DiNodeExternal.Get<VideoCountGroupService>()!.GetGroup(group)!;
    Button Button => field ??= Get<Button>()!;

    protected override void OnCreate()
    {
        Button.onClick += WatchVideoAD;
        Films.OnChangeState += UpdateState;
        IAPHandler.onVipEnabled += UpdateState;
        IAPHandler.onVipDisabled += UpdateState;
    }

    protected override void OnEnable() => UpdateState();

    protected override void Update()
    {
        // A film for another reward of the same group counts here, too.
        if (Films.WatchedCount != shownCount)
            UpdateState();
        else if (GetState == Counter_State.Disabled && (int)Films.SecondsPassed != shownSecond)
            ShowWait();
    }

    protected override void OnDestroy()
    {
        Films.OnChangeState -= UpdateState;
        IAPHandler.onVipEnabled -= UpdateState;
        IAPHandler.onVipDisabled -= UpdateState;
    }

    public virtual void UpdateState()
    {
        int left = HowManyLeft;
        shownCount = Films.WatchedCount;
        GetState = FindState(left);
        if (GetState == Counter_State.Disabled)
            ShowWait();
        else
        {
            bool hasCounter = !IsOnlyVideoWithoutCounter && Films.ShowCounter && left > 0 && Films.WatchedCount > 0;
            Face.Show(GetState, Says(GetState), hasCounter ? Left(left) : "");
        }
    }

    /// <summary>Called when the button is pressed.</summary>
    public virtual void WatchVideoAD()
    {
        if (GetState == Counter_State.Video)
        {
            Button.interactable = false;
            Watch();
        }
        else if (GetState == Counter_State.VIP)
        {
            CountVideo(true);
            Take();
            Keep();
        }
    }

    /// <summary>Called after a film. <paramref name="isWatched"/> is true if the player has watched it to the
    /// end.</summary>
    public void CountVideo(bool isWatched)
    {
        if (isWatched)
            UISounds.Instance?.PlayClaimSound();
        if (isWatched && !IsOnlyVideoWithoutCounter)
            Films.Count();
        UpdateState();
    }

    /// <summary>Saves the reward together with the film that was used for it, at once, because the player can't watch
    /// that film again.</summary>
    protected static void Keep() => User.GetData().SaveData();

    protected virtual Counter_State WhenUsedUp => Counter_State.Disabled;

    protected abstract void Watch();

    /// <summary>Gives the reward without a film.</summary>
    protected abstract void Take();

    Counter_State FindState(int filmsLeft)
    {
        if (!IsOnlyVideoWithoutCounter && filmsLeft <= 0)
            return WhenUsedUp;
        return IAPHandler.HasVIP ? Counter_State.VIP : Counter_State.Video;
    }

    void ShowWait()
    {
        shownSecond = (int)Films.SecondsPassed;
        Face.Show(Counter_State.Disabled, Films.CalculateTimeLeft());
    }

    string Says(Counter_State state)
    {
        var (key, english) = state == Counter_State.VIP ? vip : film;
        return amount?.Invoke() ?? LocalizationConfig.GetLocalizationFromKey(key, english);
    }

    static string Left(int count) => LocalizationConfig.GetLocalizationFromKey("film_left", $"{count} left");
}
