using Dunefall.Engine.Sound;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Sounds;

/// <summary>Music and sounds that the rules play by name, and the object that plays them.</summary>
public static class SoundList
{
    public static AudioDatabase Create() => new()
    {
        music =
        {
            ["home"] = AudioClips.Find("music_home_0"),
            ["map"] = AudioClips.Find("music_map"),
            ["ranch"] = AudioClips.Find("music_ranch"),
            ["station"] = AudioClips.Find("music_station"),
        },
        clips =
        {
            ["screen transition"] = AudioClips.Find("ui_open_1"),
            ["UI_shop_select_slot"] = AudioClips.Find("ui_select"),
        },
    };

    public static readonly Template Player = new("Audio Handler", () =>
    {
        var music = new AudioSource { group = AudioGroup.Music, loop = true };
        var sounds = new AudioSource { group = AudioGroup.Ui };
        return new SceneObject { new AudioHandler { musicSource = music, soundSource = sounds }, music, sounds };
    });

    /// <summary>Sets the shortest time between two sounds of the same kind, in seconds, for those that often come in
    /// large numbers, such as coins or falling rocks.</summary>
    public static void ThinOutCrowds()
    {
        EqualSounds.KeepApart("pickup_note", 0.06f);
        EqualSounds.KeepApart("coin", 0.08f);
        EqualSounds.KeepApart("pay", 0.08f);
        EqualSounds.KeepApart("wall_knock", 0.2f);
        EqualSounds.KeepApart("break_", 0.08f);
        EqualSounds.KeepApart("grow", 0.15f);
        EqualSounds.KeepApart("voice_", 1.5f);
        // The chest rattles every two seconds, but hearing it that often would be annoying.
        EqualSounds.KeepApart("gold_idle", 7);
        // The sound of gems waits until the one for the finished task is over.
        Jingles.LetWait("jingle_gem");
    }
}
