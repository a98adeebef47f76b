using System.Threading;
using Dunefall.Engine.Sound;

namespace Dunefall.Engine.Tests.Sound;

/// <summary>Speakers that a test can listen to. Meanwhile time passes for the game and the mixer alike.</summary>
sealed class Ears : ISoundOutput
{
    readonly Stage stage;
    public SoundFeed Feed { get; private set; } = null!;

    public Ears(Stage stage)
    {
        this.stage = stage;
        AudioMixer.PlayThrough(this);
    }

    bool ISoundOutput.IsHeard => true;

    void ISoundOutput.Play(SoundFeed feed) => Feed = feed;

    /// <summary>Runs the game for some seconds and returns what was heard, with
    /// left and right samples in turn.</summary>
    public float[] Hear(double seconds)
    {
        var heard = new float[(int)(seconds * 60) * 735 * 2];
        for (int i = 0; i < heard.Length; i += 735 * 2)
        {
            stage.Frames();
            Feed(heard.AsSpan(i, 735 * 2));
        }
        return heard;
    }

    /// <summary>Plays a clip once its file is decoded, so that no test depends on the machine's speed.</summary>
    public AudioSource Play(string name, Action<AudioSource>? set = null)
    {
        var source = new AudioSource { clip = AudioClips.Find(name), group = AudioGroup.Master };
        set?.Invoke(source);
        Assert.True(SpinWait.SpinUntil(() => !source.clip!.Samples.LacksSamples, 10_000), $"{name} isn't decoded");
        stage.Add(source);
        source.Play();
        return source;
    }

    public static float Peak(ReadOnlySpan<float> frames)
    {
        float peak = 0;
        foreach (float frame in frames)
            peak = Math.Max(peak, Math.Abs(frame));
        return peak;
    }

    public static double Power(float[] frames, int ear = 0)
    {
        double sum = 0;
        for (int i = ear; i < frames.Length; i += 2)
            sum += frames[i] * frames[i];
        return sum;
    }
}
