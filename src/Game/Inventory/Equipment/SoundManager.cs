using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Plays the sounds of tools. A scene has only one: any further component of this class destroys its own
/// object.</summary>
public sealed class SoundManager : Component
{
    static SoundManager? current;

    static SoundManager() => ProcessState.OnReset(() => current = null);

    public static SoundManager? Instance => current == null ? null : current;

    protected override void OnCreate()
    {
        if (current == null)
            current = this;
        else
            sceneObject.Destroy();
    }

    public void PlaySound(AudioSource? source) => source?.Play();
}
