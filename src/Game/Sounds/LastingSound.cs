using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Heard for as long as its object is on: a fire, running water.</summary>
public sealed class LastingSound : Component
{
    public required AudioSource source;

    protected override void OnEnable() => source.Play();
}
