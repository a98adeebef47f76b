/*
 * Causes events in a running village and reads from the audio sources what would be heard. The
 * tests for the music, the vacuum, the opened quarter and the villagers let time pass between
 * cause and check, because sounds fade, linger or depend on the camera. The last two tests need no
 * time: they go through the buttons of the scene and the play methods of the interface as whole
 * sets, so additions are covered as well.
 */
using System.Linq;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Crafting;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Player.Zones;
using Dunefall.Game.Sounds;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Village.Tests.Sounds;

public sealed class SoundTests() : InGame(seconds: 1.5)
{
    [Fact]
    public void The_music_of_the_village_gains_an_instrument_with_each_level_of_the_tree()
    {
        var layers = SceneManager.Find<MusicLayers>()!.layers;
        string Volumes() => string.Join(' ', layers.Select(static layer => layer.volume.ToString("0.0")));
        Assert.Equal("0.0 0.0 0.0 0.0 0.0", Volumes());
        Assert.All(layers, static layer => Assert.True(layer.isPlaying));
        // Level 2 brings in the first two layers. The layers already play at volume 0, so only
        // volumes change: the second is about half way up after 2.5 seconds and rounds to 1.0
        // after 5.
        SaveServicePrefs.SetInt("tree_level", 2);
        stage.Run(2.5);
        Assert.InRange(layers[1].volume, 0.3f, 0.7f);
        stage.Run(2.5);
        Assert.Equal("1.0 1.0 0.0 0.0 0.0", Volumes());
        AudioHandler.musicOn = false;
        AudioHandler.soundsOn = false;
        stage.Run(3);
        Assert.All(["music volume", "sfx volume", "ui volume", "ambient volume"],
            static name => Assert.Equal(-80, AudioMixer.Get(name)));
    }

    [Fact]
    public void The_motor_of_the_vacuum_keeps_running_for_a_moment_between_two_lanes()
    {
        player.WalkTo(new Vector3(-4, 0, -25));
        var sound = player.Hero.GetInChildren<VacuumSound>()!;
        player.WalkTo(new Vector3(-4, 0, -19));
        Assert.True(sound.motor.isPlaying);
        Assert.InRange(sound.motor.pitch, 1.05f, 1.3f);
        // The motor is checked after each step, so even a short break fails the test. Only after
        // the loop may it stop, and then within a second.
        for (int i = 0; i < 40; i++)
        {
            stage.Frames();
            Assert.True(sound.motor.isPlaying);
        }
        stage.RunUntil(() => !sound.motor.isPlaying, 1);
        Assert.True(sound.stop.isPlaying);
    }

    [Fact]
    public void Without_a_sound_manager_the_vacuum_runs_but_is_not_heard_starting()
    {
        player.WalkTo(new Vector3(-4, 0, -25));
        var sound = player.Hero.GetInChildren<VacuumSound>()!;
        SoundManager.Instance!.sceneObject.Destroy();
        Touches.Script.Steer(Vector2.UnitY);
        stage.RunUntil(() => sound.motor.isPlaying, seconds: 2);
        Assert.False(sound.start.isPlaying);
    }

    [Fact]
    public void The_melody_for_a_newly_opened_quarter_plays_only_once()
    {
        var green = SceneManager.Find<ZoneGameplay>()!;
        green.Open();
        Assert.True(green.openSound!.isPlaying);
        // The melody has to end first, otherwise isPlaying would still be true from the first
        // opening and say nothing about the second.
        stage.Run(5);
        green.Open();
        Assert.False(green.openSound.isPlaying);
    }

    [Fact]
    public void A_trapped_villager_is_heard_only_while_she_is_out_of_view()
    {
        var mira = SceneManager.Active.FindObject("Mira")!;
        var call = mira.GetInChildren<CallForHelp>()!;
        stage.Run(1);
        Assert.False(call.voice.isPlaying);
        mira.Get<Emotions>()!.SetEmotion(EmotionType.Help);
        stage.Frames();
        Assert.True(call.voice.isPlaying);
        stage.Run(3);
        SceneManager.Active.FindObject("World Camera")!.transform.LookAt(mira.transform.Position);
        // Something else may move the camera while the stage runs, so it is aimed at her again
        // before each step.
        for (int i = 0; i < 600; i++)
        {
            SceneManager.Active.FindObject("World Camera")!.transform.LookAt(mira.transform.Position);
            stage.Frames();
            Assert.False(call.voice.isPlaying);
        }
    }

    [Theory]
    [InlineData(EmotionType.No_Corn, "hungry"), InlineData(EmotionType.Starve_Corn, "hungry")]
    [InlineData(EmotionType.No_Water, "thirsty"), InlineData(EmotionType.Thrist, "thirsty")]
    public void A_villager_sounds_hungry_without_corn_or_soup_and_thirsty_without_water(EmotionType lack, string mood)
    {
        var mira = SceneManager.Active.FindObject("Mira")!;
        var bubble = mira.GetInChildren<UIEmotions>()!;
        // With both chances at 100 and the other mood's clips removed, only the expected list can
        // supply a sound. For No_Corn, the thirst clips are empty, so a bubble that chose thirst
        // would stay silent until the time is up.
        bubble.noWaterChance = bubble.hungryChance = 100;
        if (mood == "hungry")
            bubble.noWaterClips = [];
        else
            bubble.hungryClips = [];
        // Otherwise, Mira would call for help as soon as the camera sees her.
        mira.Get<VillagerState>()!.Enabled = false;
        mira.Get<Emotions>()!.SetEmotion(lack);
        stage.RunUntil(() =>
        {
            SceneManager.Active.FindObject("World Camera")!.transform.LookAt(mira.transform.Position);
            return bubble.Get<AudioSource>()!.isPlaying;
        }, seconds: 1);
    }

    [Fact]
    public void Every_button_makes_a_sound_when_it_is_pressed()
    {
        // Only components on the button's own object count, not those on its parent or children.
        // Buttons in closed panels are included, and the result names the silent ones so that a
        // failure shows where they are.
        var silent = from root in SceneManager.Active.Roots
                     from button in root.GetAllInChildren<Button>(includeInactive: true)
                     where !button.sceneObject.Components.Any(static one => one is ClickSound or AudioSource
                         or UICraftTableToggle)
                     select $"{button.transform.Parent?.sceneObject.name}/{button.sceneObject.name}";
        Assert.Equal("", string.Join(", ", silent.Distinct()));
    }

    [Fact]
    public void Every_sound_method_of_the_interface_plays_its_own_sound()
    {
        var plays = typeof(UISounds).GetMethods()
            .Where(static method => method.Name.StartsWith("Play") && method.GetParameters().Length == 0).ToList();
        Assert.Equal(20, plays.Count);
        plays.ForEach(static play => play.Invoke(UISounds.Instance, null));
        // Two methods that shared a source would leave fewer than 20 playing. The count of methods
        // above fails as soon as one is added or removed, so both numbers have to change together.
        Assert.Equal(20,
            UISounds.Instance!.sceneObject.Components.OfType<AudioSource>().Count(static source => source.isPlaying));
        Assert.Empty(stage.Problems);
    }
}
