using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Figures;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Villagers.Tests;

/// <summary>Tests villagers without a hero. The test only collects their coins.</summary>
public sealed class NeighbourhoodTests : OnStage
{
    const int SecondsPerHour = 3600;
    const int SecondsPerMinute = 60;

    public NeighbourhoodTests() => Neighbourhood.Enter(folder, () => stage.Frames());

    [Fact]
    public void Each_villager_logs_once_that_there_is_no_hero()
    {
        stage.Run(60);
        Assert.Equal(12, stage.Problems.Count(static one => one.Contains("Player is null", StringComparison.Ordinal)));
    }

    [Fact]
    public void Villagers_cheer_in_front_of_their_new_home_even_in_a_crowd()
    {
        var people = SceneManager.FindAll<VillagerMind>();
        var cheerSeconds = people.ToDictionary(static one => one.sceneObject.name, static _ => 0f);
        stage.RunUntil(() =>
        {
            foreach (var one in people)
                if (one.Animator.IsPlayAttackAnimation("Cheer"))
                    cheerSeconds[one.sceneObject.name] += GameTime.deltaTime;
            return people.TrueForAll(static one => one.State.Action == ActionType.Routine);
        }, seconds: 120);
        Assert.All(cheerSeconds, static one => Assert.InRange(one.Value, 1.2f, 2));
    }

    [Fact]
    public void Twelve_villagers_live_for_an_hour_without_getting_stuck_in_walls_or_in_each_other()
    {
        var people = SceneManager.FindAll<VillagerMind>().ConvertAll(static one => new Witness(one));
        var basin = SceneManager.Find<WaterCollector>()!;
        int drinks = 0;
        basin.OnAddWater += count => drinks += count < 0 ? 1 : 0;
        var allocated = new List<long>(SecondsPerHour * 60);
        for (int second = 0; second < SecondsPerHour; second++)
        {
            for (int frame = 0; frame < 60; frame++)
            {
                long before = GC.GetAllocatedBytesForCurrentThread();
                stage.Frames();
                allocated.Add(GC.GetAllocatedBytesForCurrentThread() - before);
            }
            foreach (var one in people)
                one.Look(people);
            if (second % SecondsPerMinute == 0)
                basin.CapCargo.RemoveResource(basin.CapCargo.GetOccupiedSlotsCount(), destroy: true);
        }
        Assert.Equal(12, people.Count);
        Assert.All(people, static one => Assert.True(one.IsWell, one.ToString()));
        // Each of the twelve villagers is thirsty every 75 s.
        Assert.InRange(drinks, 12 * 35, 12 * 48);
        // Up to 5 % of the frames may allocate memory, because a drink is paid or an animation begins.
        allocated.Sort();
        Assert.Equal(0, allocated[allocated.Count * 95 / 100]);
    }
}
