/*
 * Checks that renderers know whether a camera sees them. Each test places renderers and cameras on
 * a Stage, runs frames, since visibility is updated there, and then reads IsVisible or the events
 * that were raised. The long test compares the engine's answer with a direct frustum test of each
 * renderer.
 */
using Dunefall.Engine.Drawing;
using Xunit;

namespace Dunefall.Engine.Tests.Drawing;

public sealed class VisibilityTests
{
    sealed class Box : Renderer
    {
        /// <summary>
        /// The box reaches 0.5 to each side of its centre. At x = 10.9 and z = 10 its corner (10.4,
        /// 10.5) is in view; at 11.1 the corner (10.6, 10.5) is not.
        /// </summary>
        public override Bounds Bounds => new(transform.Position, new Vector3(0.5f));
    }

    /// <summary>The camera stands at the origin, looks along +z and sees as far to each side as ahead.</summary>
    [Theory]
    [InlineData(0, 0, 10, true)]
    [InlineData(0, 0, -10, false)]
    [InlineData(10.9f, 0, 10, true)] // only a corner of the box is in view
    [InlineData(11.1f, 0, 10, false)]
    [InlineData(0, -11.1f, 10, false)]
    [InlineData(0, 0, 0.5f, true)] // the box touches the camera's near plane
    [InlineData(0, 0, 90.4f, true)]
    [InlineData(0, 0, 90.6f, false)]
    public void A_box_is_seen_as_soon_as_it_touches_the_view(float x, float y, float z, bool isSeen)
    {
        using var stage = new Stage();
        // A square window makes the view as wide as it is high.
        Screen.Resize(500, 500);
        stage.Add(new Camera { fieldOfView = 90, near = 1, far = 90 });
        var box = stage.Add(new Box());
        box.transform.Position = new Vector3(x, y, z);

        stage.Frames(1);

        Assert.Equal(isSeen, box.IsVisible);
    }

    /// <summary>Renderers that stand still aren't tested in every frame, so the test moves the camera past their
    /// edge.</summary>
    [Theory]
    [InlineData(0.001f, 0), InlineData(0.2f, 0), InlineData(30, 0), InlineData(0.2f, 3)]
    public void A_thing_is_seen_exactly_while_it_is_in_view_however_the_camera_moves(float metres, float degrees)
    {
        using var stage = new Stage();
        // The fixed seed makes a failure repeatable.
        var random = new Random(1);
        var camera = stage.Add(new Camera { far = 40 });
        var other = stage.Add(new Camera { far = 20 });
        var things = new List<Decal>();
        for (int i = 0; i < 300; i++)
        {
            things.Add(stage.Add(new Decal()));
            things[i].transform.Position = Anywhere(30);
        }
        // Each frame moves one thing, so there must be at least as many things as frames.
        for (int frame = 0; frame < 300; frame++)
        {
            camera.transform.Position += Anywhere(metres);
            camera.transform.LocalEulerAngles += new Vector3(0, degrees, 0);
            // The view widens at frame 200, and the other camera goes on or off every 50 frames;
            // both change what is seen without any renderer moving.
            camera.fieldOfView = frame < 200 ? 30 : 50;
            other.Enabled = frame / 50 % 2 == 0;
            things[frame].transform.Position = Anywhere(30);
            stage.Frames();
            foreach (var one in things)
            {
                bool isInView = camera.Frustum.Sees(one.Bounds) || other.Enabled && other.Frustum.Sees(one.Bounds);
                Assert.True(isInView == one.IsVisible, $"frame {frame}: {one.Bounds} is in view: {isInView}");
            }
        }

        Vector3 Anywhere(float reach) =>
            reach * new Vector3(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1);
    }

    [Fact]
    public void A_renderer_is_told_when_it_becomes_visible_and_invisible()
    {
        using var stage = new Stage();
        var heard = new List<string>();
        var box = new Box();
        box.BecameVisible += () => heard.Add("visible");
        box.BecameInvisible += () => heard.Add("invisible");
        stage.Add(box).transform.Position = new Vector3(0, 0, 10);
        stage.Frames(1);
        // Nothing was visible before, so a missing camera raises no event.
        Assert.Empty(heard);

        var camera = stage.Add(new Camera());
        stage.Frames(2);
        camera.transform.Position = new Vector3(50, 0, 0);
        stage.Frames(2);
        camera.transform.Position = Vector3.Zero;
        stage.Frames(1);
        // Switching the object off while it is in view counts as becoming invisible.
        box.sceneObject.SetActive(false);
        stage.Frames(1);

        Assert.Equal(["visible", "invisible", "visible", "invisible"], heard);
    }
}
