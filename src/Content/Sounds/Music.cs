using System.Linq;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Expeditions.Travel;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Sounds;

/// <summary>The music of all places. Every scene brings this object, but only the first one stays.</summary>
public static class Music
{
    const int Layers = 6;

    public static readonly Template Template = new("Music", () =>
    {
        AudioClip[] home = Piece("music_home");
        AudioClip[] shade = Piece("music_shade");
        AudioSource settingOut = new() { clip = AudioClips.Find("jingle_depart"), group = AudioGroup.Ui };
        AudioSource homecoming = new() { clip = AudioClips.Find("jingle_return"), group = AudioGroup.Ui };
        var joining = home.Skip(1)
            .Select(static _ => new AudioSource { group = AudioGroup.Music, loop = true, volume = 0 }).ToArray();
        // While a window is open, the music is muffled. These frequencies keep it warm, not thin like a telephone.
        return new SceneObject
        {
            new AudioManager { LowPass = 1800, HighPass = 150 },
            new LocationMusic
            {
                defaultMusicClip = home[0], secondMusicClip = shade[0],
                farmMusicClip = AudioClips.Find("music_ranch"),
                thirdLocationMusicClip = AudioClips.Find("music_station"),
                mapMusicClip = AudioClips.Find("music_map"),
            },
            new JourneyTunes { settingOut = settingOut, homecoming = homecoming },
            new MusicLayers
            {
                level = TreeLevel.Get, layers = joining, parts = { [home[0]] = home[1..], [shade[0]] = shade[1..] },
            },
            new SceneObject("Others") { settingOut, homecoming, joining },
        };
    });

    /// <summary>Silences the music for a number of seconds, while something musical happens. The tune then starts again
    /// from the beginning.</summary>
    public static void MakeRoom(float seconds) => AudioManager.Instance?.Get<LocationMusic>()?.MakeRoom(seconds);

    static AudioClip[] Piece(string name) =>
        [.. Enumerable.Range(0, Layers).Select(i => AudioClips.Find($"{name}_{i}"))];
}
