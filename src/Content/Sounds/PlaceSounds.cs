using Dunefall.Engine.Sound;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Sounds;

/// <summary>Background sounds of a place: a constant ambience, single sounds around the hero, and loops of things near
/// him.</summary>
public static class PlaceSounds
{
    public static LocationAmbient Bed(string clip) => new() { ambientClip = AudioClips.Find(clip) };

    public static SceneObject Scattered(string clip, float minPause, float maxPause, float around,
        ScatteredSounds.Land land = ScatteredSounds.Land.Any)
    {
        var source = new AudioSource
        {
            group = AudioGroup.Ambient, spatialBlend = 1, minDistance = around + 1, maxDistance = 3 * around
        };
        return new SceneObject(clip)
        {
            new ScatteredSounds
            {
                source = source, clips = AudioClips.FindAll(clip),
                minPause = minPause, maxPause = maxPause, around = around, land = land
            },
            source,
        };
    }

    /// <summary>Composes the loop of a thing. It has its full volume up to <paramref name="full"/> metres and can't be
    /// heard beyond <paramref name="silent"/> metres.</summary>
    public static SceneObject Near(string clip, float full, float silent, float volume = 1)
    {
        var source = new AudioSource
        {
            clip = AudioClips.Find(clip), loop = true, volume = volume, group = AudioGroup.Ambient,
            spatialBlend = 1, minDistance = full, maxDistance = silent,
        };
        return new SceneObject(clip) { source, new LastingSound { source = source } };
    }

    /// <summary>Composes single sounds of a thing that stays in its place. They can't be heard beyond
    /// <paramref name="silent"/> metres.</summary>
    public static SceneObject Now(string clip, float minPause, float maxPause, float silent)
    {
        var source =
            new AudioSource { group = AudioGroup.Ambient, spatialBlend = 1, minDistance = 3, maxDistance = silent };
        return new SceneObject(clip)
        {
            new ScatteredSounds
            {
                source = source, clips = AudioClips.FindAll(clip), minPause = minPause, maxPause = maxPause
            },
            source,
        };
    }
}
