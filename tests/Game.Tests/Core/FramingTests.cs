using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Geometry;
using Xunit;

namespace Dunefall.Game.Tests.Core;

public sealed class FramingTests : OnStage
{
    /// <summary>Cases: a low house, a tower and a long wall. The parameters are the size of the screen in pixels, and
    /// the width and height of the thing in metres.</summary>
    [Theory]
    [InlineData(1280, 720, 4, 3), InlineData(1280, 720, 3, 14), InlineData(1280, 720, 40, 2)]
    [InlineData(540, 960, 4, 3), InlineData(540, 960, 3, 14), InlineData(540, 960, 40, 2)]
    public void The_camera_finds_a_place_from_which_all_of_a_thing_is_seen_in_the_free_part_of_the_screen(
        int width, int height, float wide, float high)
    {
        const float usualMetres = 20;
        Screen.Resize(width, height);
        var camera = new Camera();
        var free = new Rect(0.1f * width, 0, 0.8f * width, 0.6f * height);
        stage.Add(new SceneObject("Eye") { camera });
        var thing = Bounds.Between(new Vector3(7, 0, 30), new Vector3(7 + wide, high, 33));
        camera.transform.EulerAngles = new Vector3(47, 0, 0);
        camera.transform.Position = Framing.FindPlace(camera, camera.transform.EulerAngles, thing, free, usualMetres);
        Assert.All(thing.BoundsCorners(), corner =>
        {
            var pixel = camera.WorldToScreen(corner);
            Assert.True(pixel.Z > 0 && free.Contains(new Vector2(pixel.X, pixel.Y)), $"{corner} is seen at {pixel}");
        });
        Assert.InRange(Vector3.Distance(camera.transform.Position, thing.Center), usualMetres, float.MaxValue);
    }
}
