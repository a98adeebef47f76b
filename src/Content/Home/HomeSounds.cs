using Dunefall.Content.Sounds;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Sounds;
using static Dunefall.Game.Sounds.ScatteredSounds;

namespace Dunefall.Content.Home;

/// What is heard of the village itself: wind and loose tin over the sand, crickets and birds where it is green.
public static class HomeSounds
{
    public static SceneObject Compose()
    {
        LocationAmbient dry = PlaceSounds.Bed("amb_dry"), green = PlaceSounds.Bed("amb_green");
        return new SceneObject("Village Sounds")
        {
            new GreenAmbience { dry = dry, green = green },
            new SceneObject("Wind") { dry },
            new SceneObject("Leaves") { green },
            PlaceSounds.Scattered("bird", 4, 12, around: 9, Land.Green),
            PlaceSounds.Scattered("tin", 15, 40, around: 10, Land.Dry),
            PlaceSounds.Scattered("far_bell", 50, 90, around: 14, Land.Dry),
        };
    }

    /// Near the tree, as long as it sleeps.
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
