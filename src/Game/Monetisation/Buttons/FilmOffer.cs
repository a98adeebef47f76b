using System;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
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

/// <summary>Gives something for a film, on a <see cref="FilmButton"/>. With VIP no film is needed; when all are used up the button
/// waits until they are back.</summary>
public abstract class FilmOffer : Component
{
    FilmButton face = null!;
    int shownSecond, shownCount;

    public required GroupType group;

    /// <summary>What the button says with a film and with VIP.</summary>
    public (string Key, string English) film = ("film_watch", "WATCH"), vip = ("film_take", "TAKE");

    /// <summary>Stands on the button in place of both texts, such as "+2".</summary>
    public Func<string>? amount;

    public Counter_State GetState { get; private set; }
    public bool IsButtonInteractable => Button.interactable;

    /// <summary>As many as the player likes.</summary>
    public virtual bool IsOnlyVideoWithoutCounter => Films.WatchedCountMax <= 0;

    /// <summary>Until they have to come back.</summary>
    public int HowManyLeft => Films.WatchedCountMax - Films.WatchedCount;

    protected CountGroup Films { get; private set; } = null!;

    Button Button { get; set; } = null!;

    protected override void OnCreate()
    {
        (face, Button) = (Get<FilmButton>()!, Get<Button>()!);
        Films = DiNodeExternal.Get<VideoCountGroupService>()!.GetGroup(group)!;
        Button.onClick += WatchVideoAD;
        Films.OnChangeState += UpdateState;
        IAPHandler.onVipEnabled += UpdateState;
        IAPHandler.onVipDisabled += UpdateState;
    }

    protected override void OnEnable() => UpdateState();

    protected override void Update()
    {
        // A film for another gift of the kind counts here, too.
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
        GetState = IsOnlyVideoWithoutCounter ? Counter_State.Video
            : left <= 0 ? WhenUsedUp
            : IAPHandler.HasVIP ? Counter_State.VIP : Counter_State.Video;
        if (GetState == Counter_State.Disabled)
            ShowWait();
        else
            face.Show(GetState, Says(GetState), !IsOnlyVideoWithoutCounter && Films.ShowCounter && left > 0 && Films.WatchedCount > 0 ? Left(left) : "");
    }

    /// <summary>The press of the button.</summary>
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

    /// <summary>After the film, with whether it was seen to its end.</summary>
    public void CountVideo(bool isWatched)
    {
        if (isWatched)
            UISounds.Instance?.PlayClaimSound();
        if (isWatched && !IsOnlyVideoWithoutCounter)
            Films.Count();
        UpdateState();
    }

    /// <summary>The gift and the film that it took reach the disk together, at once: a film can't be had back.</summary>
    protected static void Keep() => User.GetData().SaveData();

    protected virtual Counter_State WhenUsedUp => Counter_State.Disabled;

    protected abstract void Watch();

    /// <summary>Without a film.</summary>
    protected abstract void Take();

    void ShowWait()
    {
        shownSecond = (int)Films.SecondsPassed;
        face.Show(Counter_State.Disabled, Films.CalculateTimeLeft());
    }

    string Says(Counter_State state)
    {
        var (key, english) = state == Counter_State.VIP ? vip : film;
        return amount?.Invoke() ?? LocalizationConfig.GetLocalizationFromKey(key, english);
    }

    static string Left(int count) => LocalizationConfig.GetLocalizationFromKey("film_left", $"{count} left");
}
