/*
 * Plays the village from a chosen story step and checks who is outdoors, who is at home and how
 * villagers pass each other at a house door. Most tests steer this through two levers: the village
 * manager's maxAliveVillagers limit, and each villager's isNeededOutdoors callback, which calls
 * him out even when the limit is 0. A villager kept at home has an inactive scene object, so the
 * tests read activity and IsInsideDorm to learn where he is. The door tests first let the village
 * settle, pick a house with FindHousemates, and then check the distance between two villagers
 * while the clock advances.
 */
using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Content.Journeys;
using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;
using Dunefall.Game.Villagers.Tasks.Moving;
using Dunefall.Game.Villagers.Tasks.Village;
using Xunit;

namespace Dunefall.Villagers.Tests;

/// <summary>Tests that the grown village isn't crowded: some villagers stay in their houses, in turns.</summary>
public sealed class TurnsOutdoorsTests : InStory
{
    /// <summary>
    /// The expected number only: no test hands it to the manager, so it has to agree with the limit
    /// that the game itself applies in the step "free".
    /// </summary>
    const int RoomOutdoors = 8;

    /// <summary>
    /// Villagers at home are inactive, and without includeInactive they would be missing from the
    /// counts.
    /// </summary>
    static List<VillagerState> People => SceneManager.FindAll<VillagerState>(includeInactive: true);
    static VillagerState Villager(string name) => Find(name).Get<VillagerState>()!;

    /// <summary>A villager who goes home makes room for the next one, who comes out half a second later at
    /// most.</summary>
    [Fact]
    public void Eight_villagers_are_outdoors_at_a_time_and_everybody_gets_his_turn()
    {
        Begin("free");
        Live(90);
        var seenOutdoors = new HashSet<string>();
        var seenIndoors = new HashSet<string>();
        for (int second = 0; second < 900; second++)
        {
            Live(1);
            var outdoors = People.Where(static one => one.sceneObject.IsActive).ToArray();
            // Seven is allowed because a sample can fall between one villager's going home and the
            // next one's coming out.
            Assert.InRange(outdoors.Length, RoomOutdoors - 1, RoomOutdoors);
            seenOutdoors.UnionWith(outdoors.Select(static one => one.sceneObject.name));
            seenIndoors.UnionWith(People.Except(outdoors).Select(static one => one.sceneObject.name));
        }
        // Both sets must hold everybody. A villager who stayed out for all 900 samples would leave
        // seenIndoors one short.
        Assert.Equal((People.Count, People.Count), (seenOutdoors.Count, seenIndoors.Count));
        Assert.Empty(stage.Problems);
    }

    /// <summary>Two villagers live in a house. The first is called out while the second is on his way in, at this
    /// distance in metres from the inside. Who they are depends on the frames of the first minute.</summary>
    [Theory]
    [InlineData(0.1f, 20), InlineData(0.8f, 20), InlineData(1.5f, 20), InlineData(0.8f, 30), InlineData(1.5f, 15)]
    public void A_villager_who_comes_out_does_not_walk_through_one_who_goes_in(float metres, int framesPerSecond)
    {
        Begin("hay");
        // The frame rate of the first minute varies the starting situation; the meeting itself
        // then runs at 60 frames per second in all cases.
        stage.Clock.framesPerSecond = framesPerSecond;
        stage.Run(60);
        stage.Clock.framesPerSecond = 60;
        var (house, residents) = FindHousemates();
        VillagerMind one = residents[0];
        VillagerMind other = residents[1];
        // With a limit of 0 everybody is sent home, except this one, whose callback keeps him out.
        // That yields the wanted start: one inside, the other outside.
        other.State.isNeededOutdoors = static () => true;
        DiNodeExternal.Get<VillageManager>()!.maxAliveVillagers = 0;
        stage.RunUntil(() => one.State.IsInsideDorm && !other.State.IsInsideDorm, seconds: 120);
        stage.Run(5);
        // The second villager may be at home of his own accord.
        stage.RunUntil(() => other is { isInDoorway: false, Animator.sceneObject.IsActive: true }, seconds: 20);
        // Starting three metres before the door gives him the whole way in to walk, so that he
        // passes the distance under test.
        other.Agent.Warp(house.EnterPoint.Position + new Vector3(0, 0, -3));
        other.State.isNeededOutdoors = static () => false;
        stage.RunUntil(() => other.IsWithin(house.InsidePath[^1], metres), seconds: 60);
        // Only now is the first one called out, while the second is still on his way in.
        one.State.isNeededOutdoors = static () => true;
        stage.RunUntil(() =>
        {
            bool areBothSeen = one.Animator.sceneObject.IsActive && other.Animator.sceneObject.IsActive;
            bool areAtTheDoor = one.IsWithin(house.EnterPoint.Position, 3);
            // The check sits in the condition, so it is repeated while the clock runs. Being close
            // counts only near the door and while both bodies are visible.
            Assert.False(areBothSeen && areAtTheDoor && one.IsWithin(other.transform.Position, 0.35f),
                "They walk through each other");
            return other.State.IsInsideDorm;
        }, seconds: 60);
    }

    /// <summary>Returns a house in which two villagers live.</summary>
    static (Dorm House, List<VillagerMind> People) FindHousemates()
    {
        var all = SceneManager.FindAll<VillagerMind>(includeInactive: true);
        // A house with one or three settled villagers is passed over, and First throws if none has
        // exactly two. Call it only after the village has had time to settle in.
        return SceneManager.FindAll<Dorm>()
            .Select(house => (house, all.FindAll(one => house.HasVillagerSettled(one.Root))))
            .First(static one => one.Item2.Count == 2);
    }

    /// <summary>Two villagers of a house are called out and sent home again and again, so that they meet in all ways at
    /// its door.</summary>
    [Theory]
    [InlineData(15), InlineData(17), InlineData(28)]
    public void Villagers_who_come_out_do_not_walk_through_those_who_go_in(int framesPerSecond)
    {
        Begin("hay");
        stage.Clock.framesPerSecond = framesPerSecond;
        stage.Run(60);
        var (house, people) = FindHousemates();
        DiNodeExternal.Get<VillageManager>()!.maxAliveVillagers = 0;
        // Twenty frames per second match the inner loop of 20 frames, so each pass of the outer
        // loop is one second.
        stage.Clock.framesPerSecond = 20;
        int visits = 0;
        for (int second = 0; second < 300; second++)
        {
            // The two have turns of different lengths.
            bool isOneOut = second / 13 % 2 == 0, isOtherOut = second / 17 % 2 == 1;
            // At second 0 the first is called out and the second is not; at 13 the first may go
            // home, at 17 the second is called out, at 26 the first again. The pattern repeats
            // only after 442 s, so all 300 seconds differ in phase.
            people[0].State.isNeededOutdoors = () => isOneOut;
            people[1].State.isNeededOutdoors = () => isOtherOut;
            for (int frame = 0; frame < 20; frame++)
            {
                bool wasHome = people[0].State.IsInsideDorm;
                stage.Frames();
                // Counts the change from outside to inside, not the frames spent at home.
                visits += people[0].State.IsInsideDorm && !wasHome ? 1 : 0;
                Assert.False(people.TrueForAll(one => one.Animator.sceneObject is { IsActive: true }
                    && one.IsWithin(house.EnterPoint.Position, 3))
                    && people[0].IsWithin(people[1].transform.Position, 0.4f), "They walk through each other");
            }
        }
        // The first villager has 12 turns at home in 300 s. The lower bound proves that the door
        // was used, the upper one that he doesn't flicker in and out.
        Assert.InRange(visits, 3, 30);
    }

    /// <summary>Two villagers do nothing but go in and out, and wait before the door for different times, so that each
    /// of them sets out at every moment of the other one's way.</summary>
    [Theory]
    [InlineData(12), InlineData(17), InlineData(28), InlineData(60)]
    public void Villagers_who_set_out_for_a_door_at_any_moment_do_not_walk_through_each_other(int framesPerSecond)
    {
        const float pace = 2;
        Begin("hay");
        DiNodeExternal.Get<VillageManager>()!.maxAliveVillagers = People.Count;
        // Without their behaviour trees the villagers follow only the plans that this test runs by
        // hand.
        foreach (var tree in SceneManager.FindAll<BehaviourTree>())
            tree.Enabled = false;
        stage.Clock.framesPerSecond = framesPerSecond;
        var path = SceneManager.FindAll<Dorm>().First(static one => one.building.CountBuild > 0).InsidePath;
        // The fixed seed repeats the same pauses in each run. Plan(0) draws its 40 pauses first
        // and Plan(1) the following 40, so the two fall out of step.
        var random = new Random(1);
        int[] visits = [0, 0];
        VillagerMind[] people = [Find("Mira").Get<VillagerMind>()!, Find("Joss").Get<VillagerMind>()!];
        TreeTask[] days = [Plan(0), Plan(1)];
        for (int frame = 0; frame < 100 * framesPerSecond; frame++)
        {
            foreach (var day in days)
                day.Run();
            stage.Frames();
            Assert.False(Array.TrueForAll(people, static one => one.Animator.sceneObject.IsActive)
                && people[0].IsWithin(people[1].transform.Position, 0.4f), "They walk through each other");
        }
        // In 100 s, 15 to 30 visits mean a round of about 3.3 to 6.7 s, of which 2 s are spent
        // indoors.
        Assert.All(visits, static count => Assert.InRange(count, 15, 30));

        TreeTask Plan(int index)
        {
            var me = people[index];
            me.path = path;
            // Both use the same door but start a metre apart, so they don't overlap before the
            // first step.
            me.Agent.Warp(path[0] + new Vector3(index, 0, -2));
            // One round is: go in, stay, count the visit, come out, pause. Forty rounds are more
            // than the 30 visits allowed, so a plan doesn't run out early.
            return new Continued([.. Enumerable.Range(0, 40).Select(_ => new InTurn(
                new MoveToPositions(me, pace), new StayIndoors(me, seconds: 2), new Do(() => visits[index]++),
                new WalkTo(me, () => path[0], pace), new Pause(3 * random.NextSingle())))]);
        }
    }

    [Fact]
    public void A_villager_who_was_in_his_house_is_there_again_after_a_restart()
    {
        Begin("free");
        Live(90);
        static string[] Indoors() =>
            [.. People.Where(static one => !one.sceneObject.IsActive).Select(static one => one.sceneObject.name)];
        // Names are kept rather than objects, because the villagers are looked up anew after the
        // restart. The later comparison also demands the same order.
        string[] before = Indoors();
        Assert.Equal(People.Count - RoomOutdoors, before.Length);
        Restart();
        Live(2);
        Assert.Equal(before, Indoors());
        var village = DiNodeExternal.Get<VillageManager>()!;
        Assert.Equal((People.Count, People.Count), (village.ArrivedVillagersCount, village.SettledVillagersCount));

        // The villagers who were indoors find their way out, too.
        foreach (string name in before)
            Villager(name).isNeededOutdoors = static () => true;
        Live(10);
        Assert.All(before, static name => Assert.True(Find(name).Get<VillagerMind>()!.Agent.IsOnMesh));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_house_snores_while_somebody_is_at_home()
    {
        Begin("free");
        Live(90);
        var all = SceneManager.FindAll<Bedroom>();
        // Starts with all bedrooms and loses each one that is found empty in any sample, so only
        // those occupied throughout remain.
        var home = all.ToList();
        var heard = new HashSet<Bedroom>();
        for (int second = 0; second < 8; second++)
        {
            Live(1);
            heard.UnionWith(all.Where(static one => one.sleep.Get<AudioSource>()!.isPlaying));
            home.RemoveAll(static one => !one.dorm.IsSomebodyHome);
        }
        Assert.NotEmpty(home);
        // A bedroom needs to be heard in just one of the eight samples. The next check makes sure
        // that the sound isn't simply playing everywhere.
        Assert.Empty(home.Except(heard));
        Assert.NotEmpty(all.Except(heard));
    }

    /// <summary>Wren is the farmer, and Bram and Sol are the cooks.</summary>
    [Theory]
    [InlineData("Corn Bed B", "Wren")]
    [InlineData("Kitchen", "Bram", "Sol")]
    public void A_villager_comes_out_of_his_house_when_his_work_waits(string work, params string[] names)
    {
        Begin("hay");
        // Sends everybody home, so that only waiting work can bring the named villagers out again.
        DiNodeExternal.Get<VillageManager>()!.maxAliveVillagers = 0;
        stage.RunUntil(() => !Array.Exists(names, static name => Find(name).IsActive), seconds: 120);
        if (work == "Kitchen")
            Fill("Kitchen In", Item.Corn);
        else
        {
            BeRich();
            Bag.Add(Item.Corn, 20);
            Bag.Add(Item.Sand, 60);
            Panel(work).Buy();
        }
        // One of the named villagers is enough: for the kitchen, either Bram or Sol.
        stage.RunUntil(() => Array.Exists(names, static name => Find(name).IsActive), seconds: 2);
    }

    [Fact]
    public void A_villager_who_has_something_to_say_comes_out_of_her_house_for_the_homecoming()
    {
        Begin("hay");
        Live(5);
        Villager("Wren").EnterDorm();
        Destinations.Hay.SetComplete();
        SceneLoadUtility.LoadScene(SceneNames.Home);
        // Wren is looked up at each check because the scene has just been loaded; a missing Speech
        // counts as not talking yet.
        stage.RunUntil(static () => Find("Wren").GetInChildren<Speech>() is { IsTalking: true }, seconds: 20);
    }
}
