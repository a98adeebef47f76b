using Dunefall.Engine.Running;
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

/// <summary>The last scene of the story. The camera looks at everything that has grown. Then the hero walks up the
/// street by which he once came, and now the whole village stands there and cheers.</summary>
public sealed class Ovation : Component
{
    const float WalkMetresPerSecond = 3.6f;
    const float SecondsToTurn = 0.3f;
    const float GreetingMetres = 2.4f;
    const float CheerSeconds = 4;
    const float ArrivedMetres = 1;

    public required Gathering gathering;
    public required CameraTour tour;

    /// <summary>Where each villager, listed by name, goes once the hero has passed.</summary>
    public required Dictionary<string, Transform> round;

    /// <summary>The first views, over the village.</summary>
    public required CameraTour.View[] village;

    /// <summary>The view of the place where the hero begins to walk.</summary>
    public required CameraTour.View start;

    /// <summary>The view that follows the hero up the street.</summary>
    public required CameraTour.View street;

    /// <summary>The view of the place where the hero stops.</summary>
    public required CameraTour.View end;

    /// <summary>Where the hero begins to walk.</summary>
    public required Transform from;

    /// <summary>Where the hero stops.</summary>
    public required Transform to;
    public required AudioSource music;

    /// <summary>Name of the effect over each villager whom the hero passes.</summary>
    public string greetingFxName = "";

    /// <summary>Switched on from the hero's first step until everybody goes home.</summary>
    public required SceneObject fireworks;

    /// <summary>Seconds for which the villagers go on cheering after the player has got control back.</summary>
    public float secondsToCheer = 15;

    /// <summary>Raised when the music begins, with the seconds for which the place's own music must be
    /// silent.</summary>
    public event Action<float>? onMusic;

    /// <summary>Raised while the camera can't see the street, so that it can be decorated.</summary>
    public event Action? onAssemble;

    /// <summary>Shows the scene, until the player has control again.</summary>
    public Routine Begin(Action onSeen)
    {
        float seconds = CameraTour.SecondsOf([.. village, start, street, end]) + secondsToCheer;
        Spotlight.Expect(seconds);
        SmallTalk.Hush(seconds);
        onMusic?.Invoke(music.clip?.Length ?? 0);
        music.Play();
        gathering.Call();
        return StartRoutine(Play(onSeen));
    }

    IEnumerator<Wait> Play(Action onSeen)
    {
        var hero = new LedHero(DiNodeExternal.Get<PlayerRoot>()!);
        tour.Begin();
        yield return Wait.For(StartRoutine(tour.Show(village)));
        hero.PutAllAway();
        hero.PutTo(from);
        MoveLateGuests();
        onAssemble?.Invoke();
        yield return Wait.For(StartRoutine(tour.Show(start)));
        fireworks.SetActive(true);
        var walk = StartRoutine(hero.Walk(to.Position, WalkMetresPerSecond));
        StartRoutine(Greet(hero.Place, walk));
        yield return Wait.For(StartRoutine(tour.Show(street)));
        yield return Wait.For(walk);
        hero.Place.TweenRotate(to.EulerAngles, SecondsToTurn);
        hero.Body.CrossFade("Cheer", SecondsToTurn);
        yield return Wait.For(StartRoutine(tour.Show(end)));
        yield return Wait.For(StartRoutine(tour.End()));
        hero.TakeUpAgain();
        onSeen();
        StartRoutine(EndSlowly());
    }

    /// <summary>Lets everybody cheer on while the player has control again, and then go home.</summary>
    IEnumerator<Wait> EndSlowly()
    {
        yield return Wait.Seconds(secondsToCheer);
        fireworks.SetActive(false);
        gathering.End();
    }

    /// <summary>Moves late villagers to their places while the camera looks elsewhere.</summary>
    void MoveLateGuests()
    {
        foreach (var guest in World.actualWorld!.All<VillagerMind>())
            if (gathering.PlaceOf(guest) is { } place && !guest.IsWithin(place.Position, ArrivedMetres))
                guest.Agent.Warp(place.Position);
    }

    /// <summary>Makes each villager whom the hero passes cheer and follow him.</summary>
    IEnumerator<Wait> Greet(Transform hero, Routine walk)
    {
        while (!walk.IsDone)
        {
            foreach (var guest in World.actualWorld!.All<VillagerMind>())
                if (guest.IsWithin(hero.Position, GreetingMetres)
                    && round.TryGetValue(guest.sceneObject.name, out var place)
                    && gathering.PlaceOf(guest) != place)
                {
                    gathering.places[guest.sceneObject.name] = place;
                    guest.Emotions.SetEmotion(EmotionType.Happy, reset: CheerSeconds);
                    DiNodeExternal.Get<FxService>()?.PlayPooled(guest.transform.Position, greetingFxName);
                }
            yield return Wait.Frame;
        }
    }
}
