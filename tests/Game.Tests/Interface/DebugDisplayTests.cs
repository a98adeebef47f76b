using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.DevTools;
using Xunit;

namespace Dunefall.Game.Tests.Interface;

public sealed class DebugDisplayTests : OnStage
{
    [Fact]
    public void The_frame_rate_display_changes_twice_a_second()
    {
        var label = new Label();
        stage.Add(Ui.OnScreen("Screen", new UIFpsCounter { label = label }, label));
        stage.Run(0.6);
        Assert.Equal("60.00FPS", label.text);
    }

    [Fact]
    public void The_debug_sliders_turn_the_camera_around_the_hero()
    {
        var camera = new Camera();
        var follower = new TransformFollower
        {
            positionOffset = new Vector3(0, 0, -10), eulerOffset = new Vector3(0, 350, 0),
            target = stage.Add(new SceneObject("Hero")).transform,
        };
        stage.Add(new SceneObject("Rig")
        {
            new CameraHandler
            {
                mainCamera = camera, uiCamera = camera, worldUICamera = camera, mainCameraFollower = follower
            },
            new SceneObject("Camera") { camera, follower },
        });
        Slider zoom = new();
        Slider turn = new();
        Label near = new();
        Label angle = new();
        SceneObject Holding(Component one) => Ui.Object("Part", Anchor.Centre, default, default, one);
        stage.Add(Ui.OnScreen(
            "Screen",
            new UiDebugCamera { zoomSlider = zoom, rotateSlider = turn, zoomValueText = near, rotateValueText = angle },
            Holding(zoom),
            Holding(turn),
            Holding(near),
            Holding(angle)));
        Assert.Equal((3, 20, 10, "10.0"), (zoom.min, zoom.max, zoom.Value, near.text));
        turn.Value = 90;
        zoom.Value = 5;
        Assert.Equal(0, Vector3.Distance(new Vector3(-5, 0, 0), camera.transform.Position), 0.01f);
        Assert.Equal(80, follower.eulerOffset.Y, 0.01f);
        Assert.Equal("90.0", angle.text);
    }
}
