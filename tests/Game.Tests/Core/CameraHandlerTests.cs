using System;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Testing;
using Xunit;

namespace Dunefall.Game.Tests.Core;

public sealed class CameraHandlerTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_preset_of_the_highest_priority_decides_how_the_hero_is_seen()
    {
        var main = new Camera();
        var rig = new CameraHandler { mainCameraFollower = new TransformFollower(), mainCamera = main, uiCamera = new Camera(), worldUICamera = new Camera() };
        stage.Add(new SceneObject("Rig")
        {
            rig,
            new SceneObject("Main") { main, rig.mainCameraFollower },
            new SceneObject("UI") { rig.uiCamera },
            new SceneObject("World UI") { rig.worldUICamera },
        });
        Assert.Same(rig, CameraHandler.GetInstance());

        var (usual, far, near) = (Preset(40, 1), Preset(60, 5), Preset(20, 3));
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

    static CameraTransformFollowerPresetData Preset(float fov, int priority) =>
        new() { fov = fov, priority = priority, positionOffset = new(0, fov, 0) };
}
