using System.Linq;
using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Expeditions.Travel;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.Spawning;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Expeditions.Homecoming;

/// <summary>The welcome for villagers and things that the hero brings home from a journey. They come in with him, and
/// the village greets them, before the story shows anything else. It plays when the village starts for the first time
/// after the find, even if the game was closed on the way.</summary>
[ExecutionOrder(Turn.Story + 1)]
public sealed class Welcoming : Component
{
    const string GreetingsKey = "greetings_of_neighbours";
    const float WalkMetresPerSecond = 3.2f;
    const float MetresBeside = 1.8f;
    const float MetresBehind = 0.6f;

    /// <summary>Place from which a guest on the left of the picture sets out, in metres from the hero. Behind the hero,
    /// the gatepost and then the hero himself would hide this guest.</summary>
    static readonly Vector3 ahead = new(-0.6f, 0, -2.2f);

    /// <summary>Seconds before the first neighbour speaks.</summary>
    const float SecondsBeforeFirstWords = 1;

    /// <summary>Seconds between two neighbours who wave.</summary>
    const float SecondsBetweenWaves = 0.4f;
    const float CheerSeconds = 0.8f;
    const float SpeechSeconds = 2.1f;
    const float BlendSeconds = 0.2f;
    const float SecondsBackToHero = 1;
    const float SecondsWithoutSmallTalk = 20;

    /// <summary>Metres between the camera and the road at the beginning.</summary>
    const float RoadMetres = 17;

    /// <summary>Metres between the camera and the guests later.</summary>
    const float GuestsMetres = 12;

    /// <summary>Degrees by which the camera looks down.</summary>
    const float TiltDegrees = 42;

    /// <summary>Metres around the place where the hero stops that are free for him, his guests and those who greet
    /// them.</summary>
    const float FreeMetres = 6.5f;

    /// <summary>Half the width in metres of the area around the hero that the camera keeps in view.</summary>
    const float HalfWidthMetres = 4;

    /// <summary>Half the depth in metres of that area.</summary>
    const float HalfDepthMetres = 1;

    public required Guest[] guests;

    /// <summary>The exit of the village, closed during the welcome, because the hero would otherwise leave
    /// again.</summary>
    public required ExpeditionEnterTrigger road;

    /// <summary>Where the hero comes from. His guests walk beside him.</summary>
    public required Transform outside;

    /// <summary>Where the hero stops.</summary>
    public required Transform inside;

    /// <summary>Where the neighbours wait.</summary>
    public required Transform[] hosts;

    /// <summary>Key of the text with which the first neighbour greets the guests.</summary>
    public required string firstWords;

    /// <summary>Keys of the greetings for a hero who comes home alone. A neighbour says the next one each
    /// time.</summary>
    public required string[] greetings;

    /// <summary>Name of the effect that plays when the guests have arrived.</summary>
    public string fxName = "";

    Guest[] coming = [];
    VillagerMind[] neighbours = [];
    Cutscene? cutscene;

    /// <summary>Moves the camera to where it shows the scene. Called in each frame, because the place depends on the
    /// window and on the camera's field of view.</summary>
    Action? look;

    /// <summary>The neighbour who speaks first.</summary>
    Speech? FirstSpeaker => neighbours is [{ Speech: { } first }, ..] ? first : null;

    LedHero Hero => field ??= new LedHero(DiNodeExternal.Get<PlayerRoot>()!);
    Player_Saves Saves => field ??= DiNodeExternal.Get<PlayerRoot>()!.Get<Player_Saves>()!;
    static TransformFollower Follower => CameraHandler.GetInstance().mainCameraFollower;
    static ValidatorsSequence Story => DiNodeExternal.Get<ValidatorsSequence>()!;

    /// <summary>Runs in OnStart because villagers who were brought home earlier have appeared by then.</summary>
    protected override void OnStart()
    {
        foreach (var one in guests)
            one.find.ComeHome();
        coming = Array.FindAll(guests, static one => one.IsComing);
        if (coming.Length == 0)
            return;
        Story.isHeld = true;
        road.SetEnable(false);
        Call(FindNeighbours().Take(hosts.Length));
        Spotlight.Await(new Act(Rank.Scene, () => StartRoutine(Play())));
    }

    protected override void LateUpdate() => look?.Invoke();

    /// <summary>Greets a hero who comes home alone: a few neighbours nearby wave to him, and he may walk on.</summary>
    public void Hail()
    {
        if (coming.Length == 0)
            StartRoutine(WaveAndGo());
    }

    IEnumerator<Wait> Play()
    {
        Begin();
        var walk = StartRoutine(Hero.Walk(inside.Position, WalkMetresPerSecond));
        Look(inside.Position, GuestsMetres, Vector3.Distance(outside.Position, inside.Position) / WalkMetresPerSecond);
        yield return Wait.Seconds(SecondsBeforeFirstWords);
        yield return Wait.For(StartRoutine(Wave(firstWords)));
        yield return Wait.For(walk);
        DiNodeExternal.Get<FxService>()?.PlayPooled(inside.Position, fxName);
        Hero.Body.CrossFade("Cheer", BlendSeconds);
        foreach (var one in neighbours)
            one.Animator.CrossFade("Cheer", BlendSeconds);
        yield return Wait.Seconds(CheerSeconds);
        var speaker = FirstSpeaker;
        foreach (var one in coming)
        {
            speaker?.FallSilent();
            speaker = one.speaker;
            one.Greet();
            speaker.Say(one.words);
            yield return Wait.Seconds(SpeechSeconds);
        }
        GoOn();
        yield return Wait.Seconds(SecondsBackToHero);
        End();
    }

    IEnumerator<Wait> Wave(string words)
    {
        FirstSpeaker?.Say(words);
        foreach (var one in neighbours)
        {
            one.Get<SmallTalk>()!.Greet();
            one.Animator.CrossFade("Wave", BlendSeconds);
            yield return Wait.Seconds(SecondsBetweenWaves);
        }
    }

    IEnumerator<Wait> WaveAndGo()
    {
        const int greeters = 3;
        // The neighbours begin their own day in the first frames.
        yield return Wait.Frame;
        yield return Wait.Frame;
        // Neighbours take turns: those who greeted the hero last time stay behind.
        int turn = SaveServicePrefs.ReadInt(GreetingsKey);
        SaveServicePrefs.SetInt(GreetingsKey, turn + 1);
        var all = FindNeighbours().ToArray();
        Call(Enumerable.Range(turn * greeters, Math.Min(greeters, all.Length)).Select(i => all[i % all.Length]));
        TakePlaces();
        yield return Wait.Until(static () => User.GetInput().IsPlaceSeen);
        yield return Wait.For(StartRoutine(Wave(greetings[turn % greetings.Length])));
        yield return Wait.Seconds(SpeechSeconds);
        SetBusy(false);
    }

    /// <summary>Puts everybody into place before the scene becomes visible.</summary>
    void Begin()
    {
        Hero.PutAllAway();
        // If the game is closed during the welcome, the hero continues inside the village.
        Saves.returnPoint = inside;
        cutscene = Cutscene.Begin();
        SmallTalk.Hush(SecondsWithoutSmallTalk);
        Hero.PutTo(outside);
        SendBystandersHome();
        for (int i = 0; i < coming.Length; i++)
        {
            bool isRight = i % 2 == 0;
            var place = new Vector3(isRight ? MetresBeside : -MetresBeside, 0, MetresBehind * (1 + i / 2));
            coming[i].Come(
                outside.Position + (isRight ? place : ahead), inside.Position + place, WalkMetresPerSecond);
        }
        TakePlaces();
        Follower.Enabled = false;
        Look(outside.Position - new Vector3(0, 0, 3), RoadMetres, 0);
    }

    /// <summary>Sends everybody home and moves the camera to the hero.</summary>
    void GoOn()
    {
        foreach (var one in coming)
            one.MoveIn();
        SetBusy(false);
        look = null;
        Follower.ForceUpdateAnimated(SecondsBackToHero, Ease.InOutSine,
            TransformFollower.AnimateType.PositionAndRotation);
    }

    void End()
    {
        Follower.Enabled = true;
        Saves.returnPoint = null;
        Hero.TakeUpAgain();
        cutscene!.End();
        road.SetEnable(true);
        Story.isHeld = false;
    }

    /// <summary>Chooses the neighbours for the greeting and stops their other plans.</summary>
    void Call(IEnumerable<VillagerMind> called)
    {
        neighbours = [.. called];
        foreach (var one in neighbours)
        {
            one.State.LeaveDorm();
            one.Spots.UnclaimCurrentObject();
        }
        SetBusy(true);
    }

    /// <summary>Puts the other villagers who happen to be here before their own doors, because they would stand in the
    /// way.</summary>
    void SendBystandersHome()
    {
        var newHome = DiNodeExternal.Get<VillageManager>()?.GetReception();
        foreach (var one in SceneManager.FindAll<VillagerMind>())
            if (one.State.Action > ActionType.FollowPlayer && !neighbours.Contains(one)
                && one.IsWithin(inside.Position, FreeMetres) && (one.dorm?.EnterPoint ?? newHome) is { } door)
                one.Agent.Warp(door.Position);
    }

    void SetBusy(bool isBusy)
    {
        foreach (var one in neighbours)
            one.Get<BehaviourTree>()!.Enabled = !isBusy;
    }

    void TakePlaces()
    {
        for (int i = 0; i < neighbours.Length; i++)
        {
            neighbours[i].Agent.Warp(hosts[i].Position);
            neighbours[i].transform.LookAt(inside.Position);
        }
    }

    /// <summary>Returns the villagers who can greet the guests. The first has seen them from afar. Next come those who
    /// have something to say to them, even if they have to come out of their houses for it.</summary>
    IEnumerable<VillagerMind> FindNeighbours()
    {
        var all = SceneManager.FindAll<VillagerMind>(includeInactive: true)
            .Where(one => one.State.Action > ActionType.FollowPlayer
                && (one.sceneObject.IsActive || one.State.IsInsideDorm && IsHost(one)))
            .OrderBy(one => !IsHost(one)).ToList();
        if (all.Count > 1)
            all.Insert(0, all[^1]);
        return all.Distinct();

        bool IsHost(VillagerMind one) => Array.Exists(coming, guest => guest.speaker == one.Speech);
    }

    /// <summary>Moves the camera to where all guests are in view, up to the top of what the hero carries over his
    /// head.</summary>
    void Look(Vector3 at, float distance, float seconds)
    {
        var camera = Follower.transform;
        var from = camera.Position;
        var half = new Vector3(HalfWidthMetres, 0, HalfDepthMetres);
        var party = Bounds.Between(at - half, at + half with { Y = coming.Max(static one => one.Height) });
        camera.EulerAngles = new Vector3(TiltDegrees, 0, 0);
        float share = seconds == 0 ? 1 : 0;
        Tweening.Virtual(share, 1, seconds, value => share = value, camera).SetEase(Ease.InOutSine);
        look = () => camera.Position = Vector3.Lerp(from, Framing.FindPlace(
            CameraHandler.GetInstance().mainCamera, camera.EulerAngles, party, FreeScreen.Window, distance), share);
        look();
    }
}
