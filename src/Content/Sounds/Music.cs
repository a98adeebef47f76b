using System.Linq;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Sounds;
using Dunefall.Game.Upgrades.Tree;

namespace Dunefall.Content.Sounds;

/// The music of all places. Every scene brings it; the first one stays.
public static class Music
{
    const int Layers = 6;

    public static readonly Template Template = new("Music", () =>
    {
        var home = Enumerable.Range(0, Layers).Select(static i => AudioClips.Find($"music_home_{i}")).ToArray();
        var joining = home.Skip(1).Select(static clip => new AudioSource { clip = clip, group = AudioGroup.Music, loop = true, volume = 0 }).ToArray();
        // Behind a screen it sounds warm and near, not like a telephone.
        var music = new SceneObject
        {
            new AudioManager { LowPass = 1800, HighPass = 150 },
            // What the map plays when the game begins there.
            new AudioSource { clip = AudioClips.Find("music_map") },
            new LocationMusic { defaultMusicClip = home[0], farmMusicClip = AudioClips.Find("music_ranch"), thirdLocationMusicClip = AudioClips.Find("music_station") },
            new MusicLayers { level = TreeLevel.Get, layers = joining },
        };
        foreach (var source in joining)
            music.Add(source);
        return music;
    });
}
