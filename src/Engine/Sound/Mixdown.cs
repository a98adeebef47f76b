namespace Dunefall.Engine.Sound;

/// <summary>Mixes everything that plays, block after block, on the speakers' thread. Volumes change gradually
/// over a block to avoid clicks.</summary>
sealed class Mixdown
{
    /// <summary>Stereo frames in a block, which lasts just under 6 milliseconds.</summary>
    public const int BlockFrames = 256;
    public const float BlockSeconds = (float)BlockFrames / SoundFile.SampleRate;

    /// <summary>Decibels by which music is always turned down.</summary>
    const float MusicDecibels = -8;
    /// <summary>Decibels by which a jingle turns the music down further.</summary>
    const float DuckedDecibels = -6;
    /// <summary>Seconds in which a jingle turns the music down.</summary>
    const float DuckingSeconds = 0.1f;
    /// <summary>Seconds in which the music returns after a jingle.</summary>
    const float RecoverySeconds = 0.8f;

    readonly float[][] groups = new float[Enum.GetValues<AudioGroup>().Length][];
    readonly float[] gains = new float[Enum.GetValues<AudioGroup>().Length];
    readonly float[] buffer = new float[Voice.MaxSamplesPerBlock];
    readonly float[] mixed = new float[BlockFrames * 2];
    readonly SoundFilter sfxLowpass = new();
    readonly SoundFilter musicLowpass = new();
    readonly SoundFilter musicHighPass = new();
    readonly Limiter limiter = new();
    int taken = BlockFrames * 2;
    float duck;

    public Mixdown()
    {
        for (int i = 0; i < groups.Length; i++)
            groups[i] = new float[BlockFrames * 2];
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
            music = AudioMixer.Get("music volume");
            sfx = AudioMixer.Get("sfx volume");
            ui = AudioMixer.Get("ui volume");
            ambient = AudioMixer.Get("ambient volume");
            master = AudioMixer.Get("master volume");
            sfxLowpass.Cutoff = AudioMixer.Get("sfx lowpass");
            musicLowpass.Cutoff = AudioMixer.Get("MusicLowpass");
            musicHighPass.Cutoff = AudioMixer.Get("MusicHighPass");
        }
        duck = hasJingle
            ? Math.Max(duck + DuckedDecibels * BlockSeconds / DuckingSeconds, DuckedDecibels)
            : Math.Min(duck - DuckedDecibels * BlockSeconds / RecoverySeconds, 0);

        sfxLowpass.KeepLow(groups[(int)AudioGroup.Sfx]);
        musicLowpass.KeepLow(groups[(int)AudioGroup.Music]);
        musicHighPass.KeepHigh(groups[(int)AudioGroup.Music]);

        Array.Clear(mixed);
        float all = Gain(master);
        Add(AudioGroup.Master, all);
        Add(AudioGroup.Music, all * Gain(music) * Gain(MusicDecibels + duck));
        Add(AudioGroup.Sfx, all * Gain(sfx));
        Add(AudioGroup.Ui, all * Gain(ui));
        Add(AudioGroup.Ambient, all * Gain(ambient));
        limiter.Pass(mixed);
        taken = 0;
    }

    void Add(AudioGroup group, float gain)
    {
        float now = gains[(int)group];
        float glide = (gain - now) / BlockFrames;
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
