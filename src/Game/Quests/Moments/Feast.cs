using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Figures;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Quests.Moments;

/// <summary>The feast at the end of the story. The whole village gathers, eats, drums and dances while the camera looks
/// around. Then the player may join in until everybody goes home.</summary>
public sealed class Feast : Moment
{
    /// <summary>Seconds until the camera tour begins. The hero first waters the tree, and the tour takes over while the
    /// camera is on its way back to him.</summary>
    const float SecondsToGather = 7;

    const float SecondsToFade = 3;
    const float SecondsToBlend = 0.3f;

    public required Gathering gathering;
    public required CameraTour tour;

    /// <summary>The first view, from far above.</summary>
    public required CameraTour.View overview;

    /// <summary>The views that follow the overview.</summary>
    public required CameraTour.View[] views;
    public required AudioSource music;

    /// <summary>The tree's own tune. Dancing begins when it is over.</summary>
    public AudioSource? fanfare;

    /// <summary>Played while everybody goes home.</summary>
    public AudioSource? lastTune;

    /// <summary>Where the hero dances. He is moved there while the camera is far away.</summary>
    public required Transform heroPlace;

    /// <summary>Seconds from the end of the camera tour until the last dance is over.</summary>
    public float secondsToDance = 50;

    /// <summary>Raised when the feast's music begins, with the seconds for which the place's own music must be
    /// silent.</summary>
    public event Action<float>? onMusic;

    /// <summary>Raised while the camera is too far away to show people, so that strangers can leave the
    /// square.</summary>
    public event Action? onAssemble;

    /// <summary>Seconds from the first note to the end of the last dance.</summary>
    float Seconds => CameraTour.SecondsOf([overview, .. views]) + secondsToDance;

    protected override float Delay => SecondsToGather;

    protected override void Prepare() => gathering.Call();

    protected override IEnumerator<Wait> Play()
    {
        Spotlight.Expect(Seconds);
        tour.Begin();
        StartMusic();
        yield return Wait.For(StartRoutine(tour.Show(overview)));
        onAssemble?.Invoke();
        StartRoutine(Join(new LedHero(DiNodeExternal.Get<PlayerRoot>()!)));
        yield return Wait.For(StartRoutine(tour.Show(views)));
        yield return Wait.For(StartRoutine(tour.End()));
        NoteSeen();
        StartRoutine(EndSlowly());
    }

    /// <summary>Lets everybody dance on while the player has control again, and then go home.</summary>
    IEnumerator<Wait> EndSlowly()
    {
        yield return Wait.Seconds(secondsToDance);
        Tweening.To(music, () => music.volume, volume => music.volume = volume, 0, SecondsToFade)
            .OnComplete(music.Stop);
        gathering.End();
        yield return Wait.Seconds(SecondsToFade);
        lastTune?.Play();
    }

    /// <summary>Lets the hero dance until the player walks away or everybody goes home.</summary>
    IEnumerator<Wait> Join(LedHero hero)
    {
        hero.PutTo(heroPlace);
        hero.PutAllAway();
        hero.Body.CrossFade("Dance", SecondsToBlend);
        yield return Wait.Until(() => !gathering.IsOn || !hero.Body.IsAnimationPlaying("Dance"));
        hero.TakeUpAgain();
        if (hero.Body.IsAnimationPlaying("Dance"))
            hero.Body.CrossFade("Movement", SecondsToBlend);
    }

    void StartMusic()
    {
        onMusic?.Invoke(Seconds + SecondsToFade + (lastTune?.clip?.Length ?? 0));
        SmallTalk.Hush(Seconds);
        StartRoutine(PlayMusic());

        IEnumerator<Wait> PlayMusic()
        {
            // The tree's tune also stops while the game is paused, and then it isn't over yet.
            yield return Wait.Until(() => GameTime.timeScale > 0 && fanfare is not { isPlaying: true });
            music.Play();
            gathering.Dance();
        }
    }
}
