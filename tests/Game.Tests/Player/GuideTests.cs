using Dunefall.Engine.Drawing;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Player.ShowMeHow;
using Xunit;

namespace Dunefall.Game.Tests.Player;

/// <summary>Tests the line on the ground on an empty field, in the middle of which the hero stands.</summary>
public sealed class GuideTests : OnStage
{
    const float MetresPerStep = 0.5f;

    readonly SceneObject rock = new("Rock", at: new Vector3(0, 0, 12));
    readonly NavmeshArrow line;
    readonly Guide guide;

    public GuideTests()
    {
        var view = new LineView();
        line = new NavmeshArrow { lineRenderer = view };
        guide = new Guide { line = line };
        stage.Add(new SceneObject("Field")
        {
            new NavigationSurface { size = new(100, 10, 100) },
            new SceneObject("Ground", layer: Layers.Floor)
            {
                new BoxCollider { size = new(90, 1, 90), center = new(0, -0.5f, 0) }
            },
            rock, new SceneObject("Hero") { line, guide, view },
        });
        stage.Frames();
        Assert.Equal(rock.transform, guide.Ask(new PlaceWish(() => new(rock.transform)))?.Thing);
        stage.Run(1);
    }

    /// <summary>A wall appears that is 58 metres long.</summary>
    [Fact]
    public void The_line_stays_while_the_hero_follows_it_even_if_his_way_becomes_much_longer()
    {
        stage.Add(new SceneObject("Wall", new Vector3(0, 0, 6)) { new NavigationObstacle { size = new(58, 2, 1) } });
        stage.Run(1);
        for (int step = 0; line.Way.Measure(new(rock.transform)) > 3; step++)
        {
            Assert.True(guide.Heard == Guide.Voice.Player && step < 200, $"after {step * MetresPerStep} m");
            Walk(line.Way.Corners[1]);
        }
    }

    [Fact]
    public void The_line_ends_when_the_hero_walks_elsewhere()
    {
        for (int step = 0; guide.Heard == Guide.Voice.Player; step++)
        {
            Assert.True(step < 70, $"after {step * MetresPerStep} m");
            Walk(new(0, 0, -44));
        }
    }

    /// <summary>The line leads to the rock, 12 metres ahead. Then another place appears to the right, which may cost
    /// extra metres or lie behind a wall of 30 metres.</summary>
    [Theory]
    [InlineData(7, 0, false, false), InlineData(5, 0, false, true)]
    [InlineData(5, 8, false, false), InlineData(5, 0, true, false)]
    public void The_line_leaves_a_place_only_for_one_that_is_plainly_cheaper(float metres, float extra,
        bool isBehindWall, bool isLeft)
    {
        var places = new Places { All = { new(rock.transform) } };
        guide.Ask(places);
        if (isBehindWall)
            stage.Add(new SceneObject("Wall", new(3, 0, 0)) { new NavigationObstacle { size = new(1, 2, 30) } });
        places.All.Add(new(null, new(metres, 0, 0)) { Extra = extra });
        stage.Run(1);
        Assert.Equal(isLeft, line.lineRenderer.points[^1].X > 3);
    }

    /// <summary>The hero runs 5.5 metres a second, and the line is drawn five times a second.</summary>
    [Fact]
    public void The_line_begins_where_the_hero_was_when_it_was_drawn_last()
    {
        for (int frame = 0; frame < 100; frame++)
        {
            guide.transform.Position += new Vector3(0, 0, 5.5f / 60);
            stage.Frames();
            Assert.InRange(Vector3.Distance(line.lineRenderer.points[0], guide.transform.Position), 0, 1.6f);
        }
    }

    sealed class Places : IWish
    {
        public List<Place> All { get; } = [];
        public bool IsFulfilled => false;
        public void FindPlaces(List<Place> found) => found.AddRange(All);
    }

    /// <summary>Lets the hero walk half a metre.</summary>
    void Walk(Vector3 to)
    {
        var hero = guide.transform;
        var offset = to - hero.Position;
        hero.Position += Vector3.Normalize(offset) * MathF.Min(MetresPerStep, offset.Length());
        stage.Run(0.1);
    }
}
