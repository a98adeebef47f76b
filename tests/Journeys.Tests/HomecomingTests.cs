using Dunefall.Engine.Navigation;
using Dunefall.Game.Core.Levels;
using Xunit;

namespace Dunefall.Journeys.Tests;

public sealed class HomecomingTests : InGame
{
    [Fact]
    public void Villagers_can_walk_on_the_same_ground_after_a_journey_and_after_a_restart()
    {
        var before = Survey();
        foreach (string place in (string[])[SceneNames.Map, SceneNames.Home])
        {
            SceneManager.Load(place);
            stage.Run(0.5);
        }
        Assert.Equal(before, Survey());
        Restart();
        Assert.Equal(before, Survey());
    }

    /// <summary>Returns the nearest walkable point to every square metre of the village, or null where there is
    /// none.</summary>
    static List<Vector3?> Survey()
    {
        var found = new List<Vector3?>();
        for (int x = -40; x <= 40; x++)
            for (int z = -45; z <= 51; z++)
                found.Add(NavigationWorld.FindNearest(new Vector3(x, 0, z), out var ground, distance: 0.5f)
                    ? ground
                    : null);
        return found;
    }
}
