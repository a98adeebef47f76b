using Dunefall.Game.Upgrades.Panels;
using Xunit;

namespace Dunefall.Game.Tests.Upgrades;

public sealed class FootprintTests : OnStage
{
    /// <summary>The building is 6 metres wide and 2 metres deep, and the player pays 3 metres before its
    /// middle.</summary>
    [Theory]
    [InlineData(0), InlineData(45), InlineData(90), InlineData(180)]
    public void The_ground_of_a_building_turns_with_the_place_where_the_player_pays(float yaw)
    {
        var ground = new Footprint { size = new Vector2(6, 2), distance = 3 };
        var place = stage.Add(new SceneObject("Price", at: new Vector3(5, 0, 7), yaw) { ground }).transform;
        Assert.True(ground.Covers(place.Point(new Vector3(2.9f, 0, 3.9f))));
        Assert.True(ground.Covers(place.Point(new Vector3(-2.9f, 0, 2.1f))));
        Assert.False(ground.Covers(place.Point(new Vector3(0, 0, 5))));
        Assert.False(ground.Covers(place.Position));
    }
}
