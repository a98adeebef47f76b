using System;
using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Quests.Moments;

/// <summary>The last moment of the game. The camera looks at all that has grown; then the hero walks once more up the
/// street by which he came, and this time everybody stands there.</summary>
public sealed class Ovation : Component
{
    const float Pace = 3.6f;
    const float SecondsToTurn = 0.3f;
    const float AtHisSide = 2.4f;
    const float SecondsOfJoy = 4;
    const float AtHisPlace = 1;

    public required Gathering gathering;
    public required CameraTour tour;

    /// <summary>Where they gather round him when he has passed them, by their names.</summary>
    public required Dictionary<string, Transform> round;

    /// <summary>One after another: over the village, where he begins to walk, beside him, and where he stops.</summary>
    public required CameraTour.View[] village;
    public required CameraTour.View start;
    public required CameraTour.View street;
    public required CameraTour.View end;
    public required Transform from;
    public required Transform to;
    public required AudioSource music;

    /// <summary>Over whom he passes.</summary>
    public string greetingFxName = "";

    /// <summary>On from his first step until all go home.</summary>
    public required SceneObject fireworks;

    /// <summary>So long they cheer on when the player has his hero back.</summary>
    public float secondsToCheer = 15;

    /// <summary>The place's own music makes room for so many seconds.</summary>
    public event Action<float>? onMusic;

    /// <summary>Nobody sees what the street looks like just now.</summary>
    public event Action? onAssemble;

    public void Begin(Action onSeen)
    {
        float seconds = CameraTour.SecondsOf([.. village, start, street, end]) + secondsToCheer;
        QuietMoment.Postpone(seconds);
        SmallTalk.Hush(seconds);
        onMusic?.Invoke(music.clip?.Length ?? 0);
        music.Play();
        gathering.Call();
        StartRoutine(Play(onSeen));
    }

    IEnumerator<Wait> Play(Action onSeen)
    {
        var hero = new LedHero(DiNodeExternal.Get<PlayerRoot>()!);
        yield return Wait.For(StartRoutine(tour.Begin()));
        yield return Wait.For(StartRoutine(tour.Show(village)));
        hero.PutAllAway();
        hero.PutTo(from);
        BringWhoIsLate();
        onAssemble?.Invoke();
        yield return Wait.For(StartRoutine(tour.Show(start)));
        fireworks.SetActive(true);
        var walk = StartRoutine(hero.Walk(to.Position, Pace));
        StartRoutine(Greet(hero.Place, walk));
        yield return Wait.For(StartRoutine(tour.Show(street)));
        yield return Wait.For(walk);
        hero.Place.TweenRotate(to.EulerAngles, SecondsToTurn);
        hero.Body.CrossFade("Cheer", SecondsToTurn);
        yield return Wait.For(StartRoutine(tour.Show(end)));
        yield return Wait.For(StartRoutine(tour.End()));
        hero.TakeUpAgain();
        onSeen();
        yield return Wait.Seconds(secondsToCheer);
        fireworks.SetActive(false);
        gathering.End();
    }

    /// <summary>Nobody sees it: the camera is elsewhere.</summary>
    void BringWhoIsLate()
    {
        foreach (var guest in World.actualWorld!.All<VillagerMind>())
            if (gathering.PlaceOf(guest) is { } place && !guest.IsWithin(place.Position, AtHisPlace))
                guest.agent.Warp(place.Position);
    }

    /// <summary>Whom he passes cheers and comes along.</summary>
    IEnumerator<Wait> Greet(Transform hero, Routine walk)
    {
        while (!walk.IsDone)
        {
            foreach (var guest in World.actualWorld!.All<VillagerMind>())
                if (guest.IsWithin(hero.Position, AtHisSide) && round.TryGetValue(guest.sceneObject.name, out var place)
                    && gathering.PlaceOf(guest) != place)
                {
                    gathering.places[guest.sceneObject.name] = place;
                    guest.emotions.SetEmotion(EmotionType.Happy, reset: SecondsOfJoy);
                    DiNodeExternal.Get<FxService>()?.PlayPooled(guest.transform.Position, greetingFxName);
                }
            yield return Wait.Frame;
        }
    }
}
