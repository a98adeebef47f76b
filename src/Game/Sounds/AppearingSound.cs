using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Plays a random sound each time its object appears, such as a notice that something can't be done.</summary>
public sealed class AppearingSound : Component
{
    public required AudioSource source;
    public required AudioClip[] clips;

    protected override void OnEnable() => source.PlayOneShot(clips.PickOther());
}
