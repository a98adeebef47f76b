using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Player.View;
using Dunefall.Game.Remote;
using Xunit;

namespace Dunefall.Game.Tests.Core;

public sealed class CameraHandlerTests : OnStage
{
    [Fact]
    public void The_camera_uses_the_preset_with_the_highest_priority()
    {
        var rig = Rig();
        var main = rig.mainCamera;
        Assert.Same(rig, CameraHandler.GetInstance());

        var usual = Preset(40, 1);
        var far = Preset(60, 5);
        var near = Preset(20, 3);
        rig.AddPreset(usual);
        Assert.Equal(40, Seen());
        rig.AddPreset(far);
        Assert.Equal(60, Seen());
        rig.AddPreset(near);
        rig.RemovePreset(usual);
        Assert.Equal(60, Seen());
        rig.RemovePreset(far);
        Assert.Equal(20, Seen());
        rig.RemovePreset(near);
        Assert.Equal(20, Seen());

        float Seen()
        {
            stage.Run(seconds: 0.6);
            Assert.Equal(main.fieldOfView, rig.mainCameraFollower.positionOffset.Y);
            return main.fieldOfView;
        }
    }

    /// <summary>The base view is used again after another preset has been added and removed.</summary>
    [Theory]
    [InlineData(1, 50), InlineData(5, 60), InlineData(-1, 40)]
    public void Remote_settings_choose_the_base_view_of_the_camera(int number, float fov)
    {
        var rig = Rig();
        Plovex.gameConfig.camera_preset = number;
        CameraTransformFollowerPresetData near = Preset(20, 3);
        CameraTransformFollowerPresetData usual = Preset(40, 1);
        stage.Add(new SceneObject
        {
            new RemoteCameraPresets { presets = [(usual, usual), (Preset(50, 1), usual), (Preset(60, 1), usual)] },
            new CameraPreset { preset = usual },
        });
        rig.AddPreset(near);
        rig.RemovePreset(near);
        stage.Run(seconds: 0.6);
        Assert.Equal(fov, rig.mainCamera.fieldOfView);
    }

    CameraHandler Rig()
    {
        var rig = new CameraHandler
        {
            mainCameraFollower = new TransformFollower(), mainCamera = new Camera(),
            uiCamera = new Camera(), worldUICamera = new Camera(),
        };
        stage.Add(new SceneObject("Rig")
        {
            rig,
            new SceneObject("Main") { rig.mainCamera, rig.mainCameraFollower },
            new SceneObject("UI") { rig.uiCamera },
            new SceneObject("World UI") { rig.worldUICamera },
        });
        return rig;
    }

    static CameraTransformFollowerPresetData Preset(float fov, int priority) =>
        new() { fov = fov, priority = priority, positionOffset = new(0, fov, 0) };
}
