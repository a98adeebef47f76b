using Dunefall.Content.Sounds;
using Dunefall.Engine.Sound;
using Dunefall.Game.Sounds;
using static Dunefall.Game.Sounds.ScatteredSounds;

namespace Dunefall.Content.Home;

/// <summary>Background sounds of the village: wind and loose tin where there is sand, crickets and birds where it is
/// green.</summary>
public static class HomeSounds
{
    public static SceneObject Compose()
    {
        LocationAmbient dry = PlaceSounds.Bed("amb_dry");
        LocationAmbient green = PlaceSounds.Bed("amb_green");
        return new SceneObject("Village Sounds")
        {
            new GreenAmbience { dry = dry, green = green },
            new SceneObject("Wind") { dry },
            new SceneObject("Leaves") { green },
            Quarter("amb_fields", 28, 0), Quarter("amb_works", -28, 0), Quarter("amb_heights", 0, 26),
            PlaceSounds.Scattered("bird", 4, 12, around: 9, Land.Green),
            PlaceSounds.Scattered("tin", 15, 40, around: 10, Land.Dry),
            PlaceSounds.Scattered("far_bell", 50, 90, around: 14, Land.Dry),
        };
    }

    /// <summary>Returns the background sound of a quarter, which is heard only near its middle.</summary>
    static SceneObject Quarter(string clip, float x, float z)
    {
        var air = PlaceSounds.Near(clip, full: 8, silent: 17, volume: 0.8f);
        air.transform.LocalPosition = new Vector3(x, 0, z);
        return air;
    }

    /// <summary>Returns the wind chimes in the old tree, which are heard until it wakes up.</summary>
    public static SceneObject Chimes()
    {
        var source = new AudioSource { group = AudioGroup.Ambient };
        return new SceneObject("Chimes")
        {
            new ScatteredSounds { source = source, clips = AudioClips.FindAll("chime"), minPause = 3, maxPause = 8 },
            new DistanceAttenuation { maxVolumeDistance = 14 },
            source,
        };
    }
}
