using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Sounds;

/// For sounds that are only made by what the player sees.
static class WorldCamera
{
    const string Name = "World Camera";

    public static Camera? Find(Component asking)
    {
        if (SceneManager.Active.FindObject(Name)?.Get<Camera>() is { } camera)
            return camera;
        Tell(asking);
        return null;
    }

    public static bool IsSeeing(Camera? camera, Component one)
    {
        if (camera == null)
        {
            Tell(one);
            return false;
        }
        var place = camera!.WorldToViewport(one.transform.Position);
        return place is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 };
    }

    static void Tell(Component asking) => Log.Warning("World Camera not found or does not have a Camera component attached.", asking);
}
