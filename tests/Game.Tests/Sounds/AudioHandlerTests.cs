/*
 * Exercises the static AudioHandler calls against a real mixer, save folder and scene. Start
 * registers a template whose factory fills the three source fields, so these are null until a call
 * makes AudioHandler create its object. A further Start within a test registers the template again
 * and reads the same folder, which plays the part of restarting the game. The tests then compare
 * the sources' playing state and the mixer levels with the player's choices.
 */
using System.Linq;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Sounds;
using Dunefall.Game.Tests.Core.Save;
using Xunit;

namespace Dunefall.Game.Tests.Sounds;

public sealed class AudioHandlerTests : OnStage
{
    static readonly string[] volumes = ["music volume", "sfx volume", "ui volume", "ambient volume"];

    AudioSource music = null!;
    AudioSource sounds = null!;
    AudioSource channel = null!;

    void Start()
    {
        // Reads the save from the folder anew, so only what was written by SaveData outlives a
        // repeated Start.
        new SavedGame(folder, () => []).Start();
        Resources.Register("Core Configurations/AudioDatabase", () => new AudioDatabase
        {
            music = { ["home"] = AudioClips.Find("music_home_0") }, clips = { ["pay"] = AudioClips.Find("pay_1") },
        });
        Resources.Register("Core Configurations/templates/Audio Handler", () => new Template("Audio Handler", () =>
        {
            (music, sounds, channel) =
                (new AudioSource { loop = true }, new AudioSource(), new AudioSource { loop = true });
            return new SceneObject
            {
                new AudioHandler { musicSource = music, soundSource = sounds, channels = [new("fire", channel)] },
                music,
                sounds,
                channel,
            };
        }));
    }

    /// <summary>
    /// Joins the levels in the order of the volumes array, so "-80 0 0 0" means that only the music
    /// is muted.
    /// </summary>
    static string Levels => string.Join(' ', volumes.Select(AudioMixer.Get));

    [Fact]
    public void Music_and_sounds_are_on_at_first_and_the_players_choice_is_saved()
    {
        Start();
        // Both switches read false while no handler exists; the PlayClip call below creates it,
        // and they turn true.
        Assert.False(AudioHandler.musicOn || AudioHandler.soundsOn);
        AudioHandler.PlayClip("pay");
        Assert.Equal((true, true, true, "0 0 0 0"),
            (sounds.isPlaying, AudioHandler.musicOn, AudioHandler.soundsOn, Levels));
        AudioHandler.LoadMusic("home");
        Assert.True(music.isPlaying);
        AudioHandler.musicOn = false;
        Assert.Equal((false, "-80 0 0 0"), (music.isPlaying, Levels));
        // Saving takes two steps: this puts the switches into the user's data, and SaveData writes
        // that data to the folder.
        AudioHandler.SaveAudioSettings();
        User.GetData().SaveData();

        Start();
        AudioHandler.LoadMusic("home");
        Assert.Equal((false, false, "-80 0 0 0"), (AudioHandler.musicOn, music.isPlaying, Levels));
        AudioHandler.soundsOn = false;
        AudioHandler.PlayClip("pay");
        Assert.Null(AudioHandler.PlayClipLoop("pay", 0));
        Assert.False(sounds.isPlaying);

        Start();
        // A stored value that is no valid switch setting must fall back to on. The sounds are on
        // too, since switching them off above was not saved.
        SaveServicePrefs.SetString("music", "loud");
        AudioHandler.GetInstance();
        Assert.True(AudioHandler.musicOn && AudioHandler.soundsOn);
    }

    [Fact]
    public void Music_and_channels_pause_with_the_game_and_stop_with_the_scene()
    {
        Start();
        AudioHandler.LoadMusic("home");
        AudioHandler.PlayClipLoop("pay", 0);
        AudioHandler.PlayRapid("pay", 0.2f);
        stage.Frames();
        User.GetSession().PauseGame();
        Assert.False(music.isPlaying || channel.isPlaying);
        User.GetSession().ResumeGame();
        Assert.True(music.isPlaying && channel.isPlaying);
        // The rapid sound is still heard after a second because it keeps being repeated; once
        // stopped, 0.3 seconds are enough for the last one to end.
        stage.Run(1);
        Assert.True(sounds.isPlaying);
        AudioHandler.StopRapidPlay();
        stage.Run(0.3);
        Assert.False(sounds.isPlaying);
        AudioHandler.PauseMusic();
        Assert.False(music.isPlaying);
        AudioHandler.ContinueMusic();
        Assert.True(music.isPlaying);

        SceneManager.Load("Home");
        stage.Frames(2);
        // The music source outlives the scene change but falls silent, so it can be used again.
        Assert.Equal((false, false, false), (music.IsDestroyed, music.isPlaying, channel.isPlaying));
    }

    [Fact]
    public void A_slowed_down_sound_is_played_to_its_end()
    {
        var clip = AudioClips.Find("pay_1");
        // Half the pitch doubles the playing time: a clip of length L lasts 2L, so it still plays
        // at 1.5L and its source is gone by 2.5L.
        var source = PassingSound.Play(clip, default, pitch: 0.5f);
        stage.Run(clip.Length * 1.5);
        Assert.True(source.isPlaying);
        stage.Run(clip.Length);
        Assert.True(source.IsDestroyed);
    }
}
