using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Motion.Props;

namespace Dunefall.Content.People;

/// <summary>The cameras of a scene. The main camera looks north from above and never turns.</summary>
public static class CameraRig
{
    static readonly Vector3 offset = new(0, 13.9f, -13);

    public static readonly Template Template = new("Camera Setup", () =>
    {
        var main = new Camera { fieldOfView = 32 };
        var worldInterface = new Camera { fieldOfView = 32, showsWorld = false };
        var screenInterface = new Camera { showsWorld = false };
        var follower = new TransformFollower
        {
            rotationMode = TransformFollower.RotationMode.manualMode,
            positionOffset = offset,
            eulerOffset = new Vector3(47, 0, 0),
            positionSmoothDamp = 0.25f,
            rotationSmoothDamp = 0.25f,
        };
        return new SceneObject
        {
            new ShadowDistanceSetting { shadowDistance = 26 },
            new CameraHandler
            {
                mainCameraFollower = follower, mainCamera = main,
                uiCamera = screenInterface, worldUICamera = worldInterface
            },
            new SceneObject("World Camera", at: offset)
            {
                follower,
                main,
                new SceneObject("World UI Camera") { worldInterface },
            },
            new SceneObject("UICamera") { screenInterface },
        };
    });
}
