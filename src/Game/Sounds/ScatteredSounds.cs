using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Plays single sounds from the landscape at random times, such as a bird, loose tin or a distant
/// bell.</summary>
public sealed class ScatteredSounds : Component
{
    public enum Land
    {
        Any,
        Dry,
        Green,
    }

    const float SecondsToLookAgain = 1;

    double next;

    public required AudioSource source;
    public required AudioClip[] clips;

    /// <summary>Shortest time in seconds between two sounds.</summary>
    public required float minPause;

    /// <summary>Longest time in seconds between two sounds.</summary>
    public required float maxPause;

    /// <summary>Moves each sound to a random place at most this many metres from the player. 0 leaves the source where
    /// it is.</summary>
    public float around;

    /// <summary>The kind of land in which the sounds can be heard.</summary>
    public Land land;

    protected override void OnEnable() => next = GameTime.time + GameRandom.Range(0, maxPause);

    protected override void Update()
    {
        if (GameTime.time < next)
            return;
        next = GameTime.time + SecondsToLookAgain;
        if (around > 0 && AudioListener.Position is { } ear)
            source.transform.Position = ear + GameRandom.InsideCircle() * around;
        if (land != Land.Any && land == Land.Green != GreenRing.DepthAt(source.transform.Position) > 0)
            return;
        next = GameTime.time + GameRandom.Range(minPause, maxPause);
        source.PlayOneShot(clips.PickOther());
    }
}
