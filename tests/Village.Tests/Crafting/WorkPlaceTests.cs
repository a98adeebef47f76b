/*
 * Runs the kitchen and the water pump by naming the active worker directly, so nobody has to walk
 * there. One test counts haptic impulses until the first product lies on the output pile, and the
 * other follows a drop along the hose while the hero pumps. Both begin at a story step in which
 * the place is usable.
 */
using Dunefall.Content.Items;
using Dunefall.Engine.Input;
using Dunefall.Game.Places;
using Dunefall.Game.Production.Food;
using Dunefall.Game.Production.Water;
using Xunit;

namespace Dunefall.Village.Tests.Crafting;

/// <summary>Tests the places at which the hero and the villagers work: the kitchen and the water pump.</summary>
public sealed class WorkPlaceTests : InStory
{
    [Theory]
    [InlineData("Kitchen Out", "Hero", 1), InlineData("Kitchen Out", "Bram", 0), InlineData("Kitchen Out", "Mira", 0)]
    [InlineData("Water Basin Water In", "Hero", 1), InlineData("Water Basin Water In", "Bram", 0)]
    [InlineData("Water Basin Water In", "Mira", 0)]
    public void The_player_feels_the_work_of_the_hero_but_not_that_of_a_villager(string output, string worker,
        int impulses)
    {
        Begin("soup");
        Fill("Kitchen In", Item.Corn);
        // An empty pile makes the first product the work of this worker, which the wait below
        // relies on.
        Pile(output).RemoveAllResources();
        int felt = 0;
        // Counting starts after the piles are prepared, so only impulses during the work are
        // included.
        HapticDevice.Played += _ => felt++;
        IActorWorkPlace place = output == "Kitchen Out"
            ? SceneManager.Find<Kitchen>()!
            : SceneManager.Find<WaterPump>()!;
        place.SetActive(worker == "Hero" ? player.Hero : Find(worker));
        stage.RunUntil(() => Pile(output).count > 0, seconds: 15);
        Assert.Equal(impulses, felt);
    }

    [Fact]
    public void Drops_run_along_the_hose_from_the_pump_to_the_basin_while_somebody_pumps()
    {
        Begin("water");
        var pump = SceneManager.Find<WaterPump>()!;
        var drop = SceneManager.Find<PipeAnimation>()!.moveObj[0];
        Assert.False(drop.sceneObject.IsActive);
        pump.SetActive(player.Hero);
        stage.Run(1.2);
        Assert.True(drop.sceneObject.IsActive);
        // Taken while the drop is already visible, so the distance covers 2 s of its run and not
        // its first appearance.
        var begin = drop.Position;
        stage.Run(2);
        float metres = Vector3.Distance(begin, drop.Position);
        Assert.True(metres > 4, $"the drop ran only {metres} m");
        // Without a worker, the drop has to vanish within two frames.
        pump.SetActive(null);
        stage.Frames(2);
        Assert.False(drop.sceneObject.IsActive);
    }
}
