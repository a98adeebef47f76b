using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Cameras;

namespace Dunefall.Game.Interface;

/// <summary>Shows or hides everything that hangs in the world, such as price boards, counters and bars, by switching
/// their camera on or off. Canvases with a camera of their own, such as speech bubbles, aren't affected.</summary>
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
