using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Models;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Testing;
using Xunit;

namespace Dunefall.Game.Tests.Upgrades;

public sealed class HiddenGroundTests : OnStage
{
    readonly HiddenGround ground = new();

    /// <summary>Seen from 10 m before it and 10 m above the ground a board of 2 m hides 2.5 m behind itself, a little wider there.</summary>
    [Theory]
    [InlineData(2, 5.6f), InlineData(0.1f, 0.28f)]
    public void A_board_hides_what_lies_behind_it_however_thin_it_is(float width, float hidden)
    {
        Stand(width, height: 2);
        Look();
        Assert.Equal(hidden, ground.Within(new Rect(-3, 0, 6, 4)), 0.1f * hidden);
        Assert.Equal(0, ground.Within(new Rect(-3, -4, 6, 3.5f)));
        Assert.Equal(0, ground.Within(new Rect(-3, 2.75f, 6, 2)));
    }

    [Fact]
    public void Nothing_hides_what_lies_over_it_and_what_does_not_count()
    {
        Stand(width: 2, height: 0.1f);
        Look(lies: 0.14f);
        Assert.Equal(0, ground.Within(new Rect(-3, 0, 6, 4)));
        Stand(width: 2, height: 2);
        ground.Look(new Vector3(0, 10, -10), new Rect(-10, -10, 20, 20), 0, static _ => false);
        Assert.Equal(0, ground.Within(new Rect(-3, 0, 6, 4)));
    }

    void Look(float lies = 0) => ground.Look(new Vector3(0, 10, -10), new Rect(-10, -10, 20, 20), lies, static _ => true);

    void Stand(float width, float height)
    {
        string name = $"board {width} {height}";
        Model.Add(
            name,
            new Mesh
            {
                positions = [new(-width / 2, 0, 0), new(-width / 2, height, 0), new(width / 2, height, 0), new(width / 2, 0, 0)],
                triangles = [0, 1, 2, 0, 2, 3],
            });
        stage.Add(new MeshView { model = name });
    }
}
