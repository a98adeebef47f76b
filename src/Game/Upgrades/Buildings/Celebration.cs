using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Player;
using Dunefall.Game.Player.View;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Upgrades.Benches;

namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>Celebrates a finished building with sunbeams on the ground, confetti, a small quake and a ribbon with a
/// text. The hero cheers if he is near. If he isn't, the camera shows the building for a moment.</summary>
public sealed class Celebration : Component, ITellsTexts
{
    const float SecondsToShine = 2.6f;
    const float SecondsToOpen = 0.45f;
    const float SecondsToFade = 0.8f;

    /// <summary>Degrees by which the sunbeams turn while they shine.</summary>
    const float TurnDegrees = 40;
    const float QuakeStrength = 0.08f;
    const float QuakeSeconds = 0.25f;

    /// <summary>Metres within which the hero joins in.</summary>
    const float NearDistance = 9;
    const int QuakeVibrato = 14;

    /// <summary>Longest wait in seconds for a player who is busy, before the celebration begins without being
    /// seen.</summary>
    const float PatienceSeconds = 8;

    const float SecondsToFly = 1;
    const float SecondsToLook = 1.6f;

    /// <summary>The point of the building that must be on the screen, in metres from its place on the ground.</summary>
    static readonly Vector3 middle = new(0, 1, 0);

    /// <summary>Half the width and depth of a person, and his height, in metres.</summary>
    static readonly Vector3 person = new(0.5f, 2, 0.5f);

    /// <summary>The building's current look, which the camera shows as a whole.</summary>
    public required UpgradableItem looks;

    /// <summary>Sunbeams on the ground. Their tint is the brightest colour that they reach.</summary>
    public required Decal rays;
    public required FxServiceSpawn confetti;

    /// <summary>Whether the building is finished but its celebration still waits for the player.</summary>
    bool isComing;
    bool isOn;

    /// <summary>Raised when the celebration begins, so that others can join in.</summary>
    public RuntimeEvent? signal;

    /// <summary>The good news, if there is no translation.</summary>
    public required string text;

    /// <summary>Translation key of the good news.</summary>
    public required string localizationKey;

    /// <summary>Name of the villager whom the good news names, if there is one. The camera shows him, too.</summary>
    public string? named;

    /// <summary>Returns the act of showing the translated news. Unless set, it appears on the ribbon. Without an
    /// interface there is none.</summary>
    public Func<string, Act?> tell = static news => UIManager.GetModule<UIRibbon>()?.Announce(news);

    public IEnumerable<(string key, string text)> Texts => [(localizationKey, text)];

    protected override void OnCreate() => rays.sceneObject.SetActive(false);

    Act? News => tell(LocalizationConfig.GetLocalizationFromKey(localizationKey, text));
    bool IsInView => FreeScreen.Shows(transform.Position + middle);
    bool IsSeen => IsInView && FreeScreen.ShowsAll(Whole);

    /// <summary>The box around the building and the villager whom the news names, unless he is elsewhere.</summary>
    Bounds Whole
    {
        get
        {
            var box = looks.FullSize;
            if (named is null || SceneManager.Active.FindObject(named)?.transform.Position is not { } feet
                || Vector3.Distance(feet, transform.Position) > NearDistance)
                return box;
            return box.Encapsulate(Bounds.Between(feet - person with { Y = 0 }, feet + person));
        }
    }

    /// <summary>Celebrates as soon as the news has its turn. If the building can't be seen, the camera flies there
    /// first, unless the player is busy for long. If the building <paramref name="wasFinishedInAbsence"/>, there may be
    /// several of them, so the camera stays with the hero.</summary>
    public void Play(bool wasFinishedInAbsence = false)
    {
        isComing = true;
        if (News is not { } news)
        {
            Rejoice();
            return;
        }
        var (show, hide, isShown, needsCardsPlace) = (news.begin, news.end, news.isOn, news.needsCardsPlace);
        if (!wasFinishedInAbsence)
            // The camera shows each building, even if the texts are the same.
            news.content = null;
        float secondsToRead = news.secondsToRead;
        Routine? opening = null;
        // Steering ends the flight on its way, but the news still appears.
        news.isOn = () => opening is { IsDone: false } || isShown() || Spotlight.IsWatching;
        // Without a pause of the player there is no flight, so that the card can stay.
        news.needsCardsPlace = () =>
            needsCardsPlace() || opening is null && news.WaitedSeconds < news.patience && NeedsFlight();
        news.waitsForPause = NeedsFlight;
        news.patience = PatienceSeconds;
        news.begin = () =>
        {
            bool isFlight = NeedsFlight() && news.IsInPause;
            float secondsOnTheWay = isFlight && !IsInView ? SecondsToFly : 0;
            if (isFlight)
                Show();
            news.secondsToRead = secondsToRead + secondsOnTheWay;
            opening = this.DelayCall(secondsOnTheWay, show + Rejoice);
        };
        news.end = () =>
        {
            opening?.Stop();
            hide?.Invoke();
        };
        // If another building has the same news, both share one message, and this one hasn't been celebrated yet.
        news.onSeen = () =>
        {
            if (isComing)
                Rejoice();
        };
        Spotlight.Await(news);

        bool NeedsFlight() => !wasFinishedInAbsence && !IsSeen;
    }

    /// <summary>Celebrates at once, as a part of the scene that the player watches.</summary>
    public void Join()
    {
        if (News is { } news)
            Spotlight.Join(news);
        Rejoice();
    }

    void Show()
    {
        var whole = Whole;
        CameraStaticService.Swoop(() => UpgradableItem.FindView(whole), SecondsToLook);
    }

    void Rejoice()
    {
        (isComing, isOn) = (false, true);
        confetti.Spawn();
        signal?.RaiseEvent();
        Shine();
        CameraHandler.GetInstance().mainCameraFollower.Shake(QuakeStrength, QuakeSeconds, QuakeVibrato);
        if (DiNodeExternal.Get<PlayerRoot>() is { } player
            && Vector3.Distance(player.transform.Position, transform.Position) < NearDistance)
            // On an upright screen, a close-up of the hero would cut off a building beside him.
            player.GetInChildren<PlayerCheer>()?.Cheer(isCloseUp: !Canvas.IsPortrait);
    }

    /// <summary>Whether something is being celebrated so close to this place that a hero standing here would join
    /// in. With <paramref name="orComing"/>, one that still waits for the player counts, too.</summary>
    public static bool IsOnAt(Vector3 place, bool orComing = false)
    {
        foreach (var one in World.actualWorld?.All<Celebration>() ?? [])
            if ((one.isOn || orComing && one.isComing)
                && Vector3.Distance(place, one.transform.Position) < NearDistance)
                return true;
        return false;
    }

    void Shine()
    {
        var colour = rays.tint;
        var light = rays.transform;
        light.LocalScale = Vector3.Zero;
        rays.sceneObject.SetActive(true);
        light.TweenScale(1, SecondsToOpen).SetEase(Ease.OutBack);
        light.TweenSpin(new Vector3(0, TurnDegrees, 0), SecondsToShine).SetEase(Ease.Linear);
        Tweening.To(
            rays, () => rays.tint, value => rays.tint = value, colour.WithAlpha(0),
            SecondsToFade).SetDelay(SecondsToShine - SecondsToFade).OnComplete(() =>
        {
            rays.tint = colour;
            rays.sceneObject.SetActive(false);
            isOn = false;
        });
    }
}
