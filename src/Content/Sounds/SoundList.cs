using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Sounds;

/// <summary>The music and sounds that rules play by name, and who plays them.</summary>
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

    /// <summary>What comes in crowds: things picked up, coins that arrive or are paid, planks that are nailed, rocks
    /// that fall together, plants that come up, villagers who speak.</summary>
    public static void ThinOutCrowds()
    {
        EqualSounds.KeepApart("pickup_note", 0.06f);
        EqualSounds.KeepApart("coin", 0.08f);
        EqualSounds.KeepApart("pay", 0.08f);
        EqualSounds.KeepApart("wall_knock", 0.2f);
        EqualSounds.KeepApart("break_", 0.08f);
        EqualSounds.KeepApart("grow", 0.15f);
        EqualSounds.KeepApart("voice_", 1.5f);
        // The chest rattles every two seconds, which is more than one wants to hear.
        EqualSounds.KeepApart("gold_idle", 7);
        // The gems come after what they reward.
        Jingles.LetWait("jingle_gem");
    }
}
