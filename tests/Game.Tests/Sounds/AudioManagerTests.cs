/*
 * Checks how AudioManager and MixerController move mixer levels over time. The constructor
 * registers empty scenes and adds one manager, and each test then asks for a fade, runs the stage
 * for part of its duration and reads the level through Music, Master or Effects. The levels live
 * in the static AudioMixer, so a test reads what the last fade or direct Set left there. The cases
 * cover scene changes, the player's sound switch, the pause screen and a second manager.
 */
using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Sounds;
using Xunit;

namespace Dunefall.Game.Tests.Sounds;

public sealed class AudioManagerTests : OnStage
{
    readonly AudioManager manager = new() { LowPass = 1800, HighPass = 150 };

    public AudioManagerTests()
    {
        string[] names = ["Loading", SceneNames.Home, SceneNames.Map, SceneNames.Farm, SceneNames.Station];
        SceneManager.Register([.. names.Select(static name => new SceneBlueprint(name, static () => []))]);
        // Fading the effects in is refused while sounds are off, so the switch has to be on before
        // any test starts.
        AudioHandler.soundsOn = true;
        stage.Add(manager);
        stage.Frames();
    }

    static (float low, float high) Music => (AudioMixer.Get("MusicLowpass"), AudioMixer.Get("MusicHighPass"));
    static float Master => AudioMixer.Get("master volume");
    static float Effects => AudioMixer.Get("sfx volume");

    [Theory]
    [InlineData(SceneNames.Home, 0, 22000)]
    [InlineData(SceneNames.Farm, 0, 22000)]
    [InlineData(SceneNames.Station, 0, 22000)]
    [InlineData(SceneNames.Map, -80, 1800)]
    [InlineData("Loading", -80, 1800)]
    public void Sound_returns_to_its_full_volume_in_every_scene_where_the_hero_walks(string place,
        float master, float filter)
    {
        manager.SetMusicFilter();
        manager.SetSFXLowVolume();
        manager.SetMasterVolumeLow();
        // After 1.1 seconds the filters and effects have arrived, but the master is only about
        // halfway: an even two-second fade from 0 to -80 would stand at -44.
        stage.Run(1.1);
        Assert.Equal((1800, 150), Music);
        Assert.Equal(-50, Effects);
        Assert.InRange(Master, -50, -38);
        stage.Run(1);
        Assert.Equal(-80, Master);

        SceneManager.Load(place);
        // The filter does not open at once in a new scene: after 1.5 seconds it is still fully
        // muffled, and after 3.5 it is open where the hero walks. The map and the loading scene
        // keep both the filter and the silence.
        stage.Run(1.5);
        Assert.Equal((1800, 150), Music);
        stage.Run(2);
        Assert.Equal(master, Master, 0.01f);
        Assert.Equal(filter, Music.low, 1f);
    }

    [Fact]
    public void Sounds_that_are_fading_in_stay_off_when_the_player_switches_them_off()
    {
        manager.SetSFXLowVolume();
        stage.Run(0.5);
        manager.SetDefaultSFXVolume();
        stage.Run(0.2);
        // Switches off in the middle of the fade-in. The running fade must not overwrite the -80
        // set here, and a new request for the default volume must not either.
        AudioHandler.soundsOn = false;
        AudioMixer.Set("sfx volume", -80);
        stage.Run(2);
        manager.SetDefaultSFXVolume();
        stage.Run(2);
        Assert.Equal(-80, Effects);

        AudioHandler.soundsOn = true;
        manager.SetSFXLowVolume();
        stage.Run(0.5);
        manager.SetDefaultSFXVolume();
        stage.Run(1.1);
        Assert.Equal(0, Effects);
    }

    [Fact]
    public void Sounds_are_muted_behind_the_pause_screen()
    {
        // With game time stopped, the fade can only finish within 0.4 seconds if it runs on real
        // time.
        GameTime.timeScale = 0;
        User.GetSession().PauseGame();
        stage.Run(0.4);
        Assert.Equal(-50, Effects);
        User.GetSession().ResumeGame();
        stage.Run(0.4);
        Assert.Equal(0, Effects);
    }

    [Fact]
    public void The_first_audio_manager_stays_and_later_ones_are_switched_off()
    {
        var second = stage.Add(new AudioManager());
        // Adding a second manager switches off its whole scene object at once and leaves Instance
        // on the first.
        Assert.False(second.sceneObject.IsActive);
        SceneManager.Load(SceneNames.Home);
        stage.Frames(2);
        Assert.Same(manager, AudioManager.Instance);
        Assert.True(manager.IsActiveAndEnabled);
    }

    [Fact]
    public void Music_is_muffled_as_slowly_as_a_story_asks_for()
    {
        var dimmer = stage.Add(new MixerController());
        AudioMixer.Set("MusicLowpass", 10000);
        dimmer.SetMusicLowpass(2000, 2);
        stage.Run(1);
        // Halfway from 10000 to 2000 is 6000, give or take 200. Unlike the pause fade, this one
        // follows game time, so it holds there while the time scale is 0.
        Assert.InRange(Music.low, 5800, 6200);
        GameTime.timeScale = 0;
        stage.Run(1);
        Assert.InRange(Music.low, 5800, 6200);
        GameTime.timeScale = 1;
        stage.Run(1.1);
        Assert.Equal(2000, Music.low);
    }
}
