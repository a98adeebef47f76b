using Dunefall.Content.Panels;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;

namespace Dunefall.Content.Playground;

/// <summary>A race of two laps against the clock, in either direction. Each race that is won leaves less time for the
/// next one, so the later ones need the monowheel.</summary>
sealed class Race : Component
{
    const int FirstSeconds = 40;
    const int ShortestSeconds = 14;
    const int SecondsLessPerWin = 3;
    const int FirstPrize = 30;
    const int ExtraPrizePerWin = 10;
    const float TrackWidth = 3.6f;

    /// <summary>Metres around the track where the hero still takes part in the race.</summary>
    const float MarginMetres = 3;
    const float PopupMetres = 2.2f;
    const float PopupPixels = 90;

    readonly RaceBoard board = new();
    readonly AudioSource source = new();
    readonly ParticleEffect confetti = new() { kind = ParticleKind.Confetti, playOnEnable = false };
    int won;
    bool wasFar;

    public static SceneObject Compose(float x, float z, Vector2 track)
    {
        var race = new Race();
        var line = HeroZone.Compose("Start", new Vector3(0, 0, track.Y), 0.5f, TrackWidth, race.CrossLine);
        line.Add(race.source, race.confetti);
        return new SceneObject("Race", at: new Vector3(x, 0, z))
        {
            race, line,
            HeroZone.Compose("Halfway", new Vector3(0, 0, -track.Y), 0.5f, TrackWidth, () => race.wasFar = true),
            HeroZone.Compose("Grounds", default, 2 * (track.X + MarginMetres), 2 * (track.Y + MarginMetres),
                () => race.board.Screen.SetActive(true), race.GiveUp),
            GroundMarker.Round(new Vector2(0.8f, 1.6f), new Vector3(0, 0, track.Y),
                () => !race.board.Clock.timerActivated),
            new SceneObject("Race Screen") { race.board.Screen },
        };
    }

    protected override void OnStart()
    {
        // The clock and the laps run side by side. The one that ends first decides the race.
        board.Clock.onTimerComplete = () =>
        {
            if (board.Laps.timerActivated)
                Lose();
        };
        board.Laps.onTimerComplete = () =>
        {
            if (board.Clock.timerActivated)
                Win();
        };
        board.Counters.InitializeTimer();
        ShowRace();
    }

    void CrossLine()
    {
        if (!board.Clock.timerActivated)
            board.Begin(MathF.Max(FirstSeconds - SecondsLessPerWin * won, ShortestSeconds));
        else if (wasFar)
        {
            board.CountLap();
            ShowLap();
        }
        else
            return;
        wasFar = false;
        source.PlayOneShot(AudioClips.Find("market_bell_1"));
    }

    void Win()
    {
        board.Counters.FinishTimer(board.Clock);
        User.GetData().AddMoneys(FirstPrize + ExtraPrizePerWin * won++, MoneyType.SoftCurrency, animateTime: 1);
        board.Cups.ProgressTo();
        confetti.Play();
        source.PlayOneShot(AudioClips.Find("jingle_tada"));
        Tell($"RACE {won} WON!");
        if (board.Cups.GetLevelInLeague(won + 1) == 1)
            Tell("A NEW CUP WAITS!");
        board.News.WaitForAllPopupsToClose(ShowRace);
    }

    void Lose()
    {
        board.Counters.FinishTimer(board.Laps);
        source.PlayOneShot(AudioClips.Find("refuse_2"));
    }

    void GiveUp()
    {
        if (board.Clock.timerActivated)
            board.Counters.FinishTimer(board.Clock);
        board.Screen.SetActive(false);
    }

    void ShowLap() =>
        UIManager.GetModule<PopupsController>()!.RunPopup<IconPopup>(1, Vector2.One)!.SetSprite(board.Laps.timerIcon!)
        .SetPositionData(PopupSpace.WorldToCanvasSpace, source.transform.Position + new Vector3(0, PopupMetres, 0))
            .SetAnimation(PopupAnimation.Up, PopupPixels);

    void Tell(string news) => UIRibbon.Tell(news);

    void ShowRace() => board.Cups.InitializeUI(won, $"RACE {won + 1}");
}
