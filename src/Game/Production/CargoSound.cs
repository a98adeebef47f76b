using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Production;

/// <summary>Plays a sound when something is thrown onto a pile. If many things come at once, only one sound is
/// heard.</summary>
public sealed class CargoSound
{
    double next;

    public AudioSource? source;
    public float minVolume = 0.8f;
    public float maxVolume = 1;
    public float minPitch = 0.9f;
    public float maxPitch = 1.1f;

    /// <summary>Shortest time between two sounds, in seconds.</summary>
    public float cooldown = 0.1f;

    public void Play(CommonItem thrown)
    {
        if (GameTime.time < next || thrown.throwSounds.Count == 0)
            return;
        next = GameTime.time + cooldown;
        if (source is null)
            return;
        source.pitch = GameRandom.Range(minPitch, maxPitch);
        source.PlayOneShot(thrown.throwSounds.PickOther(), GameRandom.Range(minVolume, maxVolume));
    }
}
