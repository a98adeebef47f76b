/*
 * Checks how a camera converts between world points and screen pixels, and which camera counts as
 * the main one. The tests build a Stage, add cameras to it and question them without running a
 * frame. Near compares by distance and allows an error of 0.01.
 */
using Dunefall.Engine.Drawing;
using Xunit;

namespace Dunefall.Engine.Tests.Drawing;

public sealed class CameraTests
{
    /// <summary>
    /// A view 90 degrees high shows 10 units above and below its middle at distance 10, so 360
    /// pixels stand for 10 units: x = 10 gives 640 + 360 = 1000.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 10, 640, 360, 10)]
    [InlineData(10, 0, 10, 1000, 360, 10)]      // +x lies right, +y up
    [InlineData(0, 5, 10, 640, 540, 10)]
    [InlineData(0, 0, -10, 640, 360, -10)]
    public void A_point_of_the_world_appears_at_the_expected_pixel(float x, float y, float z, float pixelX,
        float pixelY, float distance)
    {
        using var stage = new Stage();
        var camera = stage.Add(new Camera { fieldOfView = 90 });

        var pixel = camera.WorldToScreen(new Vector3(x, y, z));

        Near(new Vector3(pixelX, pixelY, distance), pixel);
    }

    [Fact]
    public void A_point_found_on_the_screen_leads_back_to_the_same_point_in_the_world()
    {
        using var stage = new Stage();
        var camera = stage.Add(new Camera());
        camera.transform.Position = new Vector3(3, 13.9f, -13);
        camera.transform.LocalEulerAngles = new Vector3(47, 30, 0);
        var hero = new Vector3(9, 0, 1);

        var pixel = camera.WorldToScreen(hero);
        var ray = camera.RayThrough(new Vector2(pixel.X, pixel.Y));

        // The pixel's Z carries the distance, which ScreenToWorld needs; the ray has none, so it
        // is given the length to the hero.
        Near(hero, camera.ScreenToWorld(pixel));
        Near(hero, ray.Point(Vector3.Distance(ray.Origin, hero)));
    }

    [Fact]
    public void The_main_camera_is_the_first_enabled_one_that_shows_the_world()
    {
        using var stage = new Stage();
        stage.Add(new Camera { showsWorld = false });
        var second = stage.Add(new Camera());
        var third = stage.Add(new Camera());

        Assert.Same(second, Camera.Main);
        second.sceneObject.SetActive(false);
        Assert.Same(third, Camera.Main);
    }

    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.01f, $"{actual} instead of {expected}");
}
