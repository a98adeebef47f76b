using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Player.Movement;
using Xunit;

namespace Dunefall.Game.Tests.Player;

public sealed class ShortWayTests : OnStage
{
    static readonly Vector3 thing = new(0, 0, 1);

    public ShortWayTests() => stage.Add(new SceneObject("Ground", layer: Layers.Floor)
    {
        new BoxCollider { size = new Vector3(40, 1, 20), center = new Vector3(0, -0.5f, 0) },
        new NavigationSurface { size = new Vector3(40, 4, 20) },
    });

    /// <summary>The wall stands between the hero and the thing. The ground is 40 metres wide.</summary>
    [Theory]
    [InlineData(0.4f, true), InlineData(4, true), InlineData(24, false), InlineData(40, false)]
    public void The_way_round_a_post_or_a_counter_is_short_and_that_round_a_long_wall_is_not(float length, bool isShort)
    {
        Wall(new Vector3(length, 3, 0.7f), default);
        Assert.Equal(isShort, ShortWay.Leads(new Vector3(0, 0, -1), thing));
    }

    [Fact]
    public void A_house_that_was_built_over_a_thing_does_not_keep_it_from_the_hero()
    {
        Wall(new Vector3(6, 3, 4), thing);
        Assert.True(ShortWay.Leads(new Vector3(0, 0, -1.5f), thing));
    }

    void Wall(Vector3 size, Vector3 at)
    {
        stage.Add(new SceneObject("Wall", at, layer: Layers.Wall)
        {
            new BoxCollider { size = size, center = new Vector3(0, size.Y / 2, 0) }
        });
        stage.Frames();
    }
}
