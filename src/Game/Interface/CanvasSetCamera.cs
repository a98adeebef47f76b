using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Cameras;

namespace Dunefall.Game.Interface;

/// <summary>Shows the canvas on the same object through one of the scene's cameras.</summary>
public sealed class CanvasSetCamera : Component
{
    public enum Type
    {
        Main = 0,
        UI = 1,
        WorldUI = 2,
    }

    public Type type;

    protected override void OnStart()
    {
        var cameras = CameraHandler.GetInstance();
        Get<Canvas>()!.camera = type switch
        {
            Type.Main => cameras.mainCamera,
            Type.UI => cameras.uiCamera,
            _ => cameras.worldUICamera,
        };
    }
}
