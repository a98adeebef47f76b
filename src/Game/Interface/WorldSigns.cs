using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;

namespace Dunefall.Game.Interface;

/// <summary>What hangs in the world: prices, counters, bars. They are hidden with the camera that sees them, and
/// whatever is given to another one stays, such as people's words.</summary>
public static class WorldSigns
{
    public static void Show(bool areShown)
    {
        var camera = CameraHandler.GetInstance().worldUICamera;
        foreach (var canvas in SceneManager.FindAll<Canvas>(includeInactive: true))
            if (canvas.isInWorld && canvas.camera == null)
                canvas.camera = camera;
        camera.Enabled = areShown;
    }
}
