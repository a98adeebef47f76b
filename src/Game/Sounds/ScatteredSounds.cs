using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Single sounds out of the landscape: a bird, loose tin, a far bell.</summary>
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

    /// <summary>Seconds from one to the next.</summary>
    public required float minPause;
    public required float maxPause;

    /// <summary>At most so many metres from the hero; 0 leaves the source where it is.</summary>
    public float around;

    /// <summary>Where it is to be heard, and nowhere else.</summary>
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
