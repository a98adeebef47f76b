using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// Heard each time its object appears, such as a notice that something can't be done.
public sealed class AppearingSound : Component
{
    public required AudioSource source;
    public required AudioClip[] clips;

    protected override void OnEnable() => source.PlayOneShot(clips.PickOther());
}
