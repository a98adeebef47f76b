using System;
using System.Collections.Generic;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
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

/// <summary>The end of the story: the whole village gathers, eats, drums and dances, and the camera takes its time.
/// Then the player may join in, and later everybody goes back to his day.</summary>
public sealed class Feast : Moment
{
    /// <summary>The hero waters the tree, and the camera is on its way back to him when the film begins: it takes over
    /// from there.</summary>
    const float SecondsToGather = 7;

    const float SecondsToFade = 3;
    const float SecondsToStep = 0.3f;

    public required Gathering gathering;
    public required CameraTour tour;

    /// <summary>From far above, and then whatever there is to be seen.</summary>
    public required CameraTour.View overview;
    public required CameraTour.View[] views;
    public required AudioSource music;

    /// <summary>The tree's own tune. The dance begins when it is over.</summary>
    public AudioSource? fanfare;

    /// <summary>Heard while everybody goes home: the story is told.</summary>
    public AudioSource? lastTune;

    /// <summary>Where the hero dances. He is taken there while the camera is far away.</summary>
    public required Transform heroPlace;

    /// <summary>Seconds from the end of the camera's way until the last dance is over.</summary>
    public float secondsToDance = 50;

    /// <summary>The place's own music makes room for so many seconds.</summary>
    public event Action<float>? onMusic;

    /// <summary>From the first note to the last dance.</summary>
    float Seconds => CameraTour.SecondsOf([overview, .. views]) + secondsToDance;

    protected override float Delay => SecondsToGather;

    protected override void Prepare()
    {
        base.Prepare();
        gathering.Call();
    }

    protected override IEnumerator<Wait> Play()
    {
        QuietMoment.Postpone(Seconds);
        yield return Wait.For(StartRoutine(tour.Begin()));
        Sing();
        yield return Wait.For(StartRoutine(tour.Show(overview)));
        StartRoutine(Join(new LedHero(DiNodeExternal.Get<PlayerRoot>()!)));
        yield return Wait.For(StartRoutine(tour.Show(views)));
        yield return Wait.For(StartRoutine(tour.End()));
        NoteSeen();
        yield return Wait.Seconds(secondsToDance);
        Tweening.To(music, () => music.volume, volume => music.volume = volume, 0, SecondsToFade)
            .OnComplete(music.Stop);
        gathering.End();
        yield return Wait.Seconds(SecondsToFade);
        lastTune?.Play();
    }

    /// <summary>The hero goes on until the player walks away, or everybody goes home.</summary>
    IEnumerator<Wait> Join(LedHero hero)
    {
        hero.PutTo(heroPlace);
        hero.PutAllAway();
        hero.Body.CrossFade("Dance", SecondsToStep);
        yield return Wait.Until(() => !gathering.IsOn || !hero.Body.IsAnimationPlaying("Dance"));
        hero.TakeUpAgain();
        if (hero.Body.IsAnimationPlaying("Dance"))
            hero.Body.CrossFade("Movement", SecondsToStep);
    }

    void Sing()
    {
        onMusic?.Invoke(Seconds + SecondsToFade + (lastTune?.clip?.Length ?? 0));
        SmallTalk.Hush(Seconds);
        StartRoutine(PlayMusic());

        IEnumerator<Wait> PlayMusic()
        {
            // A pause halts the tree's tune, and isn't its end.
            yield return Wait.Until(() => GameTime.timeScale > 0 && fanfare is not { isPlaying: true });
            music.Play();
            gathering.Dance();
        }
    }
}
