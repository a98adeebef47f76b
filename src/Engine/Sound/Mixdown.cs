using System;

namespace Dunefall.Engine.Sound;

/// <summary>Adds up what plays, block after block, on the speakers' thread. Volumes glide for the length of a block, so
/// nothing clicks.</summary>
sealed class Mixdown
{
    /// <summary>Stereo frames, just under 6 ms.</summary>
    public const int Block = 256;
    public const float BlockSeconds = (float)Block / SoundFile.Rate;

    const float MusicTrim = -8;
    const float Ducked = -6;
    const float SecondsDown = 0.1f;
    const float SecondsUp = 0.8f;

    readonly float[][] groups = new float[Enum.GetValues<AudioGroup>().Length][];
    readonly float[] gains = new float[Enum.GetValues<AudioGroup>().Length];
    readonly float[] buffer = new float[Voice.LargestRead];
    readonly float[] mixed = new float[Block * 2];
    readonly SoundFilter sfxLowpass = new();
    readonly SoundFilter musicLowpass = new();
    readonly SoundFilter musicHighPass = new();
    readonly Limiter limiter = new();
    int taken = Block * 2;
    float duck;

    public Mixdown()
    {
        for (int i = 0; i < groups.Length; i++)
            groups[i] = new float[Block * 2];
    }

    public void Read(Span<float> frames)
    {
        while (frames.Length > 0)
        {
            if (taken == mixed.Length)
                MixBlock();
            int count = Math.Min(frames.Length, mixed.Length - taken);
            mixed.AsSpan(taken, count).CopyTo(frames);
            taken += count;
            frames = frames[count..];
        }
    }

    void MixBlock()
    {
        foreach (var group in groups)
            Array.Clear(group);
        bool hasJingle;
        float music;
        float sfx;
        float ui;
        float ambient;
        float master;
        lock (Voices.Gate)
        {
            hasJingle = Voices.Mix(groups, buffer);
            (music, sfx, ui) =
                (AudioMixer.Get("music volume"), AudioMixer.Get("sfx volume"), AudioMixer.Get("ui volume"));
            (ambient, master) = (AudioMixer.Get("ambient volume"), AudioMixer.Get("master volume"));
            sfxLowpass.Cutoff = AudioMixer.Get("sfx lowpass");
            musicLowpass.Cutoff = AudioMixer.Get("MusicLowpass");
            musicHighPass.Cutoff = AudioMixer.Get("MusicHighPass");
        }
        duck = hasJingle
            ? Math.Max(duck + Ducked * BlockSeconds / SecondsDown, Ducked)
            : Math.Min(duck - Ducked * BlockSeconds / SecondsUp, 0);

        sfxLowpass.KeepLow(groups[(int)AudioGroup.Sfx]);
        musicLowpass.KeepLow(groups[(int)AudioGroup.Music]);
        musicHighPass.KeepHigh(groups[(int)AudioGroup.Music]);

        Array.Clear(mixed);
        float all = Gain(master);
        Add(AudioGroup.Master, all);
        Add(AudioGroup.Music, all * Gain(music) * Gain(MusicTrim + duck));
        Add(AudioGroup.Sfx, all * Gain(sfx));
        Add(AudioGroup.Ui, all * Gain(ui));
        Add(AudioGroup.Ambient, all * Gain(ambient));
        limiter.Pass(mixed);
        taken = 0;
    }

    void Add(AudioGroup group, float gain)
    {
        float now = gains[(int)group];
        float glide = (gain - now) / Block;
        var frames = groups[(int)group];
        for (int i = 0; i < mixed.Length; i += 2)
        {
            now += glide;
            mixed[i] += frames[i] * now;
            mixed[i + 1] += frames[i + 1] * now;
        }
        gains[(int)group] = gain;
    }

    static float Gain(float decibels) => decibels <= -80 ? 0 : MathF.Pow(10, decibels / 20);
}
