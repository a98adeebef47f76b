using System.IO;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Xunit;

namespace Dunefall.Engine.Tests.Sound;

/// <summary>Tests what the game can tell about its sounds when there are no speakers.</summary>
public sealed class AudioSourceTests : OnStage
{
    readonly string root = AssetFolder.Root;

    public override void Dispose()
    {
        AssetFolder.Root = root;
        base.Dispose();
    }

    AudioSource Add(string clip) => stage.Add(new AudioSource { clip = AudioClips.Find(clip) }, "Bell");

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(0.5)]
    public void A_sound_lasts_as_long_as_its_clip_even_while_the_game_is_paused(float pitch)
    {
        var source = Add("jingle_quest");
        source.pitch = pitch;
        GameTime.timeScale = 0;
        source.Play();
        stage.Run(source.clip!.Length / pitch - 0.1);
        Assert.True(source.isPlaying);
        stage.Run(0.2);
        Assert.False(source.isPlaying);
    }

    [Fact]
    public void A_sound_repeats_until_looping_is_switched_off()
    {
        var source = Add("wheel_loop");
        Assert.Equal(2, source.clip!.Length);
        source.loop = true;
        source.Play();
        stage.Run(5);
        Assert.True(source.isPlaying);
        source.loop = false;
        stage.Run(0.9);
        Assert.True(source.isPlaying);
        stage.Run(0.2);
        Assert.False(source.isPlaying);
    }

    [Fact]
    public void A_repeated_sound_never_plays_the_same_variation_twice_in_a_row()
    {
        var source = stage.Add(new AudioSource { variations = AudioClips.FindAll("coin") }, "Purse");
        for (int i = 0; i < 20; i++)
        {
            var last = source.clip;
            source.Play();
            Assert.NotSame(last, source.clip);
            Assert.True(source.isPlaying);
        }
    }

    [Fact]
    public void A_paused_sound_continues_where_it_was_paused()
    {
        var source = Add("wheel_loop");
        source.PlayDelayed(0.5f);
        stage.Run(1.5);
        source.Pause();
        Assert.False(source.isPlaying);
        stage.Run(9);
        source.Play();
        stage.Run(0.9);
        Assert.True(source.isPlaying);
        stage.Run(0.2);
        Assert.False(source.isPlaying);
    }

    [Fact]
    public void A_sound_stops_when_its_object_is_switched_off_and_can_not_begin_before_it_is_on_again()
    {
        var source = Add("wheel_loop");
        source.loop = true;
        source.Play();
        source.PlayOneShot(AudioClips.Find("jingle_open"));
        source.sceneObject.SetActive(false);
        Assert.False(source.isPlaying);
        source.Play();
        source.sceneObject.SetActive(true);
        Assert.False(source.isPlaying);
    }

    [Fact]
    public void A_missing_or_broken_file_is_silent_and_reported_before_it_is_played()
    {
        byte[] whole = File.ReadAllBytes(AssetFolder.PathOf("sounds/jingle_open.ogg"));
        Directory.CreateDirectory(Path.Combine(folder, "sounds"));
        File.WriteAllBytes(Path.Combine(folder, "sounds", "short.ogg"), whole[..^100]);
        File.WriteAllText(Path.Combine(folder, "sounds", "text.ogg"), "not a sound");
        AssetFolder.Root = folder;

        foreach (string name in new[] { "missing", "short", "text" })
        {
            var source = Add(name);
            Assert.Contains($"\"{name}\"", stage.Problems[^1]);
            source.Play();
            Assert.False(source.isPlaying);
        }
        Assert.Equal(3, stage.Problems.Count);
    }

    [Fact]
    public void The_variations_of_a_sound_are_heard_equally_often_and_never_twice_in_a_row()
    {
        var steps = AudioClips.FindAll("step_sand");
        var source = Add("step_sand_1");
        var counts = new Dictionary<AudioClip, int>();
        AudioClip? last = null;
        for (int i = 0; i < 600; i++)
        {
            var clip = steps.PickOther()!;
            Assert.NotSame(last, clip);
            source.PlayOneShot(last = clip);
            counts[clip] = counts.GetValueOrDefault(clip) + 1;
        }
        Assert.All(steps, step => Assert.InRange(counts[step], 60, 140));
        Assert.Same(steps[0], steps[..1].PickOther());
        Assert.Null(Array.Empty<AudioClip>().PickOther());
    }

    [Fact]
    public void Every_sound_file_can_be_played()
    {
        foreach (string file in Directory.GetFiles(AssetFolder.PathOf("sounds"), "*.ogg"))
            Assert.True(AudioClips.Find(Path.GetFileNameWithoutExtension(file)).Length > 0, file);
        Assert.Equal(6, AudioClips.FindAll("step_sand").Length);
    }
}
