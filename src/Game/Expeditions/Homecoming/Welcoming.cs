using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Dunefall.Engine.Animation;
using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Figures;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Expeditions.Travel;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.Spawning;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Expeditions.Homecoming;

/// <summary>Whoever was found on a journey walks in with the hero, and the village is there to greet them. The story
/// waits: nothing else is shown before that. It happens at the first beginning of the village after the find, also when
/// the game was killed on the way.</summary>
[ExecutionOrder(Turn.Story + 1)]
public sealed class Welcoming : Component
{
    const string GreetingsKey = "greetings_of_neighbours";
    const float Pace = 3.2f;
    const float Beside = 1.8f;
    const float Behind = 0.6f;

    /// <summary>In seconds.</summary>
    const float BeforeFirstWords = 1;
    const float BeforeWaving = 0.4f;
    const float OfJoy = 0.8f;
    const float ForWords = 2.1f;
    const float ToFade = 0.2f;
    const float ToHero = 1;
    const float OfQuiet = 20;

    /// <summary>Metres from which the camera looks at the road and then at the guests, and how steeply, in
    /// degrees.</summary>
    const float Far = 17;
    const float Near = 12;
    const float Tilt = 36;

    /// <summary>Half the width and depth of what the camera keeps in its picture round the hero, in metres.</summary>
    const float HalfWidth = 4;
    const float HalfDepth = 1;

    public required Guest[] guests;

    /// <summary>Closed meanwhile, or it would lead the hero away again.</summary>
    public required ExpeditionEnterTrigger road;

    /// <summary>Where the hero comes from, and where he stops. His guests are beside him.</summary>
    public required Transform outside;
    public required Transform inside;

    /// <summary>Where neighbours wait, and what the first of them says.</summary>
    public required Transform[] hosts;
    public required string firstWords;

    /// <summary>Lines for a hero who comes home without company. Each time a neighbour says the next one.</summary>
    public required string[] greetings;

    /// <summary>Flies up when they are there.</summary>
    public string fxName = "";

    LedHero hero = null!;
    Player_Saves saves = null!;
    Guest[] coming = [];
    VillagerMind[] neighbours = [];
    Cutscene? cutscene;

    /// <summary>Who speaks for all.</summary>
    Speech? Spokesman => neighbours is [{ speech: { } first }, ..] ? first : null;

    static TransformFollower Follower => CameraHandler.GetInstance().mainCameraFollower;
    static ValidatorsSequence Story => DiNodeExternal.Get<ValidatorsSequence>()!;

    /// <summary>By now everybody is here whom the story has brought before.</summary>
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
        StartRoutine(Play());
    }

    /// <summary>For a hero who brings nobody along: a few who are about wave to him, and he may walk on.</summary>
    public void Hail()
    {
        if (coming.Length == 0)
            StartRoutine(WaveAndGo());
    }

    IEnumerator<Wait> Play()
    {
        // By then the hero has found his place.
        yield return Wait.EndOfFrame;
        yield return Wait.Frame;
        Begin();
        var walk = StartRoutine(hero.Walk(inside.Position, Pace));
        Look(inside.Position, Near, Vector3.Distance(outside.Position, inside.Position) / Pace);
        yield return Wait.Seconds(BeforeFirstWords);
        yield return Wait.For(StartRoutine(Wave(firstWords)));
        yield return Wait.For(walk);
        DiNodeExternal.Get<FxService>()?.PlayPooled(inside.Position, fxName);
        hero.Body.CrossFade("Cheer", ToFade);
        foreach (var one in neighbours)
            one.animator.CrossFade("Cheer", ToFade);
        yield return Wait.Seconds(OfJoy);
        var speaker = Spokesman;
        foreach (var one in coming)
        {
            speaker?.FallSilent();
            speaker = one.speaker;
            one.Greet();
            speaker.Say(one.words);
            yield return Wait.Seconds(ForWords);
        }
        GoOn();
        yield return Wait.Seconds(ToHero);
        End();
    }

    IEnumerator<Wait> Wave(string words)
    {
        Spokesman?.Say(words);
        foreach (var one in neighbours)
        {
            one.Get<SmallTalk>()!.Greet();
            one.animator.CrossFade("Wave", ToFade);
            yield return Wait.Seconds(BeforeWaving);
        }
    }

    IEnumerator<Wait> WaveAndGo()
    {
        const int few = 3;
        // By then their own day has begun.
        yield return Wait.Frame;
        yield return Wait.Frame;
        // Neighbours take turns: those who greeted the hero last time stay behind.
        int turn = SaveServicePrefs.ReadInt(GreetingsKey);
        SaveServicePrefs.SetInt(GreetingsKey, turn + 1);
        var all = FindNeighbours().ToArray();
        Call(Enumerable.Range(turn * few, Math.Min(few, all.Length)).Select(i => all[i % all.Length]));
        TakePlaces();
        yield return Wait.Until(static () => User.GetInput().IsPlaceSeen);
        yield return Wait.For(StartRoutine(Wave(greetings[turn % greetings.Length])));
        yield return Wait.Seconds(ForWords);
        SetBusy(false);
    }

    /// <summary>Everybody has his place when the curtain lifts.</summary>
    void Begin()
    {
        var player = DiNodeExternal.Get<PlayerRoot>()!;
        (hero, saves) = (new LedHero(player), player.Get<Player_Saves>()!);
        hero.PutAllAway();
        // Whoever leaves the game meanwhile goes on from there.
        saves.wayBack = inside;
        cutscene = Cutscene.Begin();
        SmallTalk.Hush(OfQuiet);
        hero.PutTo(outside);
        for (int i = 0; i < coming.Length; i++)
        {
            var place = new Vector3(i % 2 == 0 ? -Beside : Beside, 0, Behind * (1 + i));
            coming[i].Come(outside.Position + place, inside.Position + place, Pace);
        }
        TakePlaces();
        Follower.Enabled = false;
        Look(outside.Position - new Vector3(0, 0, 3), Far, 0);
    }

    /// <summary>All go where they live, and the camera glides to the hero.</summary>
    void GoOn()
    {
        foreach (var one in coming)
            one.MoveIn();
        SetBusy(false);
        Follower.ForceUpdateAnimated(ToHero, Ease.InOutSine, TransformFollower.AnimateType.PositionAndRotation);
    }

    void End()
    {
        Follower.Enabled = true;
        saves.wayBack = null;
        hero.TakeUpAgain();
        cutscene!.End();
        road.SetEnable(true);
        Story.isHeld = false;
    }

    /// <summary>They have seen somebody far away and begin nothing else.</summary>
    void Call(IEnumerable<VillagerMind> called)
    {
        neighbours = [.. called];
        SetBusy(true);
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
            neighbours[i].agent.Warp(hosts[i].Position);
            neighbours[i].transform.LookAt(inside.Position);
        }
    }

    /// <summary>The first has seen them. Beside him is whoever has something to say to them.</summary>
    IEnumerable<VillagerMind> FindNeighbours()
    {
        var all = SceneManager.FindAll<VillagerMind>()
            .Where(static one => one.state is { Action: > ActionType.FollowPlayer, IsInsideDorm: false })
            .OrderBy(one => !Array.Exists(coming, guest => guest.speaker == one.speech)).ToList();
        if (all.Count > 1)
            all.Insert(0, all[^1]);
        return all.Distinct();
    }

    /// <summary>Glides to where all guests are seen, up to the top of what the hero carries over his head.</summary>
    void Look(Vector3 at, float distance, float seconds)
    {
        var camera = Follower.transform;
        var from = camera.Position;
        var half = new Vector3(HalfWidth, 0, HalfDepth);
        var party = Bounds.Between(at - half, at + half with { Y = coming.Max(static one => one.Height) });
        camera.EulerAngles = new Vector3(Tilt, 0, 0);
        if (seconds == 0)
            camera.Position = FindPlace();
        else
            // The angle of view still changes when the scene begins.
            Tweening.Virtual(0, 1, seconds, share => camera.Position = Vector3.Lerp(from, FindPlace(), share), camera)
                .SetEase(Ease.InOutSine);

        Vector3 FindPlace() => Framing.FindPlace(
            CameraHandler.GetInstance().mainCamera, camera.EulerAngles, party, FreeScreen.Window, distance);
    }
}
