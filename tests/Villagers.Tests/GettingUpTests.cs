/*
 * Brings villagers to places beside the walkable ground, such as seats and doorways, calls them
 * away and checks how they come back. Some tests take Mira from FindMira, which switches off her
 * behaviour tree, and drive her seat or her StayIndoors task by hand; Follow then checks her
 * movement step by step. Others leave the tree running and wait until a villager reaches the right
 * state. Agent.updatePosition and isInDoorway have to be restored when a visit is cut short.
 */
using System.Linq;
using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Game.Expeditions.Homecoming;
using Dunefall.Game.Places;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;
using Dunefall.Game.Villagers.Needs;
using Dunefall.Game.Villagers.Tasks.Village;
using Xunit;

namespace Dunefall.Villagers.Tests;

/// <summary>Tests that people who were beside the ground walk back onto it.</summary>
public sealed class GettingUpTests : InStory
{
    /// <summary>
    /// Limits the change in height from one check in Follow to the next, not the height above the
    /// ground. A seated villager is 0.15 to 0.25 metres up, so coming down in one go fails.
    /// </summary>
    const float MostHeightMetres = 0.04f;

    /// <summary>The seats are a bench and a stool. If somebody stands before them, he would push Mira off her
    /// seat.</summary>
    [Theory]
    [InlineData("stone_bench", false), InlineData("stone_bench", true), InlineData("table", false),
        InlineData("table", true)]
    public void Villagers_who_get_up_from_a_seat_walk_off_it(string seat, bool isSomebodyNear)
    {
        Begin("free");
        var mira = FindMira();
        var spot = SceneManager.FindAll<SmartActionObject>().First(one => one.sceneObject.Path.Contains(seat)
            && one.IsAvailableAndFiltersPassed(mira.Spots.ActorTag));
        mira.Agent.Warp(spot.transform.Position);
        Assert.True(mira.Spots.ClaimSmartObject(spot) && mira.Spots.StartAction(spot));
        stage.Run(1);
        Assert.InRange(mira.transform.Position.Y, 0.15f, 0.25f);
        if (isSomebodyNear)
            stage.Add(new SceneObject("Stranger", at: spot.transform.Point(new Vector3(0, 0, 0.6f)))
            {
                new NavigationAgent { updatePosition = false }
            });
        Follow(mira, () => mira.Spots.UnclaimCurrentObject(),
            () => mira.transform.Position.Y < 0.01f && !mira.Agent.HasPath);
        // Being level with the ground isn't enough: she must also stand where a complete path to
        // another place can begin.
        Assert.True(mira.Agent.SetDestination(new Vector3(0, 0, -14)) && mira.Agent.IsPathComplete);
    }

    [Fact]
    public void Villagers_who_are_called_out_of_a_house_walk_out()
    {
        Begin("free");
        var mira = FindMira();
        mira.path = SceneManager.FindAll<Dorm>().First(static one => one.Level > 0).InsidePath;
        mira.Agent.Warp(mira.path[^1]);
        stage.Frames();
        var doorstep = mira.transform.Position;
        var visit = new StayIndoors(mira, 9);
        // With her tree off, nothing else runs the task, so the test has to call it before each
        // frame.
        for (int i = 0; i < 90; i++)
        {
            visit.Run();
            stage.Frames();
        }
        Assert.InRange(Vector3.Distance(mira.transform.Position, doorstep), 0.8f, 1.5f);
        Follow(mira, visit.Interrupt, () => !mira.Agent.HasPath);
        Assert.InRange(Vector3.Distance(mira.transform.Position, doorstep), 0, 0.3f);
    }

    [Fact]
    public void A_villager_who_is_called_away_at_a_door_during_a_pause_can_walk_on()
    {
        Begin("free");
        var mira = FindMira();
        mira.path = SceneManager.FindAll<Dorm>().First(static one => one.Level > 0).InsidePath;
        mira.Agent.Warp(mira.path[^1]);
        GameTime.timeScale = 0;
        stage.Frames();
        var visit = new StayIndoors(mira, 9);
        visit.Run();
        // The visit is begun and broken off while game time stands still, so the interruption has
        // to restore her without any time passing. Time runs again before the check, so that a
        // failing check doesn't leave it stopped.
        visit.Interrupt();
        GameTime.timeScale = 1;
        Assert.Equal((false, true), (mira.isInDoorway, mira.Agent.updatePosition));
    }

    /// <summary>When the hero comes home, neighbours are put beside him to greet him, whatever they were
    /// doing.</summary>
    [Fact]
    public void A_villager_who_is_called_from_a_doorway_to_a_greeting_walks_home_afterwards()
    {
        Begin("free");
        Live(60);
        var one = SceneManager.FindAll<VillagerMind>().First(static one => one.dorm is not null);
        one.State.IsNeedToGoInsideDorm = true;
        stage.RunUntil(() => one.isInDoorway, seconds: 60);
        var day = one.Get<BehaviourTree>()!;
        day.Enabled = false;
        one.Agent.Warp(one.dorm!.EnterPoint.Position + new Vector3(0, 0, -5));
        Assert.False(one.isInDoorway);
        day.Enabled = true;
        // Taken after the warp, because the warp itself is a jump of metres. From here on, more
        // than 0.5 metres between two checks means that the villager was dragged instead of
        // walking.
        var before = one.transform.Position;
        stage.RunUntil(() =>
        {
            Assert.InRange(Vector3.Distance(one.transform.Position, before), 0, 0.5f);
            before = one.transform.Position;
            return one.State.IsInsideDorm;
        }, seconds: 20);
    }

    /// <summary>When the hero comes home, neighbours may just have begun their day beside a bench.</summary>
    [Fact]
    public void A_villager_who_is_just_sitting_down_goes_to_greet_the_hero_and_does_not_slide_back_to_the_seat()
    {
        Begin("free");
        var mira = FindMira();
        // Only Mira stays active, so nobody else can take the seat or answer the greeting.
        foreach (var other in SceneManager.FindAll<VillagerMind>())
            other.sceneObject.SetActive(other == mira);
        var spot = SceneManager.FindAll<SmartActionObject>().First(one => one.sceneObject.Path.Contains("stone_bench")
            && one.IsAvailableAndFiltersPassed(mira.Spots.ActorTag));
        mira.Agent.Warp(spot.transform.Position);
        Assert.True(mira.Spots.ClaimSmartObject(spot) && mira.Spots.StartAction(spot));
        var welcome = SceneManager.FindAll<Welcoming>().Single();
        // The stage doesn't run between the start of sitting down and this call, so she is caught
        // before she has settled.
        welcome.Hail();
        stage.Run(1);
        Assert.InRange(Vector3.Distance(mira.transform.Position, welcome.inside.Position), 0, 6);
        Assert.True(mira.Agent.updatePosition);
    }

    /// <summary>Gus would get up, wave and sit down again all the time, and jostle for the seats with his
    /// neighbour. The hero stands in front of the bench or behind it.</summary>
    [Theory]
    [InlineData(1.5f), InlineData(-1.5f)]
    public void Villagers_who_sit_down_beside_the_hero_stay_seated_until_he_comes_again(float metresInFront)
    {
        Begin("free");
        var gus = Find("Gus").Get<VillagerMind>()!;
        // These three needs are at 1 and only rest is set to 0, so that a seat is what he looks
        // for next.
        foreach (string need in (string[])[nameof(ThirstData), nameof(StarveData), nameof(BuyDesireData)])
            gus.Data.Find<Need>(one => one.name == need)!.Value = 1;
        gus.Data.Find<Need>(static one => one.name == "rest")!.Value = 0;
        // Otherwise it could be his turn to stay in his house.
        gus.State.isNeededOutdoors = static () => true;
        // Beside the entrance, he is the first to find a free bed.
        gus.Agent.Warp(new Vector3(-8, 0, -5));
        stage.RunUntil(
            () => gus.State.Action == ActionType.Routine && gus.Spots.ClaimedObject is not null, seconds: 60);
        var place = gus.Spots.ClaimedObject!.transform.Point(new Vector3(0, 0, metresInFront));
        Go(place);
        stage.RunUntil(IsSeated, seconds: 30);
        stage.Run(8);
        Assert.True(IsSeated());
        // The hero, who was there before Gus sat down, hasn't disturbed him for 8 seconds. Only
        // going 6 metres away and coming back makes Gus get up, within a second.
        Go(place + new Vector3(0, 0, 6));
        Assert.True(IsSeated());
        Go(place);
        stage.RunUntil(() => !IsSeated(), seconds: 1);

        bool IsSeated() => gus.Animator.Current().Name == "Sit";
    }

    VillagerMind FindMira()
    {
        var mira = Find("Mira").Get<VillagerMind>()!;
        // Her tree would choose other actions during the test. The speed set below also decides
        // how long a step Follow allows.
        mira.Get<BehaviourTree>()!.Enabled = false;
        mira.Agent.speed = 2;
        stage.Frames();
        return mira;
    }

    void Follow(VillagerMind mira, Action call, Func<bool> isOver)
    {
        // Noted before the call, so a jump within the call itself counts as part of the first
        // step.
        var was = mira.transform.Position;
        call();
        stage.RunUntil(() =>
        {
            var step = mira.transform.Position - was;
            was = mira.transform.Position;
            Assert.InRange(MathF.Abs(step.Y), 0, MostHeightMetres);
            // The longest step allowed is that of one frame at 60 frames per second, with 5% to
            // spare. At Mira's speed of 2, that is 1.05 * 2 / 60 = 0.035 metres.
            Assert.InRange(step.Length(), 0, 1.05f * mira.Agent.speed / 60);
            return isOver();
        }, seconds: 3);
    }
}
