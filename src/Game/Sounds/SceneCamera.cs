using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Sounds;

/// <summary>A camera of the scene by name, for sounds that are only made by what the player sees.</summary>
sealed class SceneCamera
{
    readonly string name;
    readonly Component asking;
    readonly Camera? camera;

    public SceneCamera(string name, Component asking)
    {
        this.name = name;
        this.asking = asking;
        camera = SceneManager.Active.FindObject(name)?.Get<Camera>();
        TellLack();
    }

    /// <summary>Null without the camera.</summary>
    public Camera? Camera => camera == null ? null : camera;

    /// <summary>Whether it sees the one who asked.</summary>
    public bool IsSeeing()
    {
        TellLack();
        return Camera?.WorldToViewport(asking.transform.Position) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 };
    }

    void TellLack()
    {
        if (Camera is null)
            Log.Warning($"{name} not found or does not have a Camera component attached.", asking);
    }
}
