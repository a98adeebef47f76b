using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Plays a sound for as long as its object is active, such as a fire or running water.</summary>
public sealed class LastingSound : Component
{
    public required AudioSource source;

    protected override void OnEnable() => source.Play();
}
