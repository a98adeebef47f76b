using System.Diagnostics;
using System.Threading;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// <summary>Measures how long it takes to mix the loudest second of the game: 64 sounds at unusual pitches, including
/// the six layers of the village's music.</summary>
public sealed class SoundMixing : ISoundOutput
{
    const int FramesPerPortion = 735;
    const int Portions = 60;
    const int Rounds = 20;

    SoundFeed feed = null!;

    public bool IsHeard => true;

    public void Play(SoundFeed feed) => this.feed = feed;

    public static void Run()
    {
        ProcessState.Reset();
        var loop = new GameLoop(new HeadlessPlatform());
        var speakers = new SoundMixing();
        AudioMixer.PlayThrough(speakers);
        for (int i = 0; i < 58; i++)
            Add("water_loop", 1.1f);
        for (int i = 0; i < 6; i++)
            Add($"music_home_{i}", 1);

        var frames = new float[FramesPerPortion * 2];
        double best = double.MaxValue;
        long allocated = 0;
        for (int round = 0; round < Rounds; round++)
        {
            for (int i = 0; i < 10; i++)
                loop.RunFrame();
            Thread.Sleep(50);
            var watch = Stopwatch.StartNew();
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < Portions; i++)
                speakers.feed(frames);
            best = Math.Min(best, watch.Elapsed.TotalMilliseconds);
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // Mixing may take half of a core on the slowest machines. Sound that is mixed too late crackles, and so does
        // sound whose thread pauses for garbage.
        Measures.Print("mixing a second of 64 sounds", best, "ms", 0, 50);
        Measures.Print("allocated meanwhile on that thread", allocated, "bytes", 0, 0);
        ProcessState.Reset();
    }

    static void Add(string clip, float pitch)
    {
        var source = new AudioSource { clip = AudioClips.Find(clip), loop = true, pitch = pitch, volume = 0.1f };
        SceneManager.Active.Add(new SceneObject("Sound") { source });
        source.Play();
    }
}
