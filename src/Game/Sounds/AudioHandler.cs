using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Sounds;

/// <summary>Keeps the player's switches for music and sounds, and plays sounds by name:
/// <c>AudioHandler.PlayClip("screen transition")</c>. There is only one, which outlives scenes.</summary>
public sealed class AudioHandler : Component
{
    const string TemplatePath = "Core Configurations/templates/Audio Handler";
    const string DatabasePath = "Core Configurations/AudioDatabase";
    const string MusicKey = "music";
    const string SoundsKey = "sounds";
    const float OnDecibels = 0;
    const float OffDecibels = -80;

    public sealed record Channel(string channelName, AudioSource channelSource);

    static AudioHandler? instance;
    static bool isMusicOn;
    static bool isSoundOn;

    AudioDatabase audioDatabase = new();
    Routine? rapidVar;

    public Channel[] channels = [];
    public required AudioSource musicSource;
    public required AudioSource soundSource;

    /// <summary>State of the switch for sounds until the player changes it.</summary>
    public bool defaultSoundOnState = true;

    /// <summary>State of the switch for music until the player changes it.</summary>
    public bool defaultMusicOnState = true;

    static AudioHandler() => ProcessState.OnReset(() => (instance, isMusicOn, isSoundOn) = (null, false, false));

    public static bool musicOn
    {
        get => isMusicOn;
        set
        {
            isMusicOn = value;
            if (instance == null)
                return;
            AudioMixer.Set("music volume", value ? OnDecibels : OffDecibels);
            var source = instance!.musicSource;
            if (!value)
                source.Stop();
            else if (!source.isPlaying)
                source.Play();
        }
    }

    public static bool soundsOn
    {
        get => isSoundOn;
        set
        {
            isSoundOn = value;
            if (instance == null)
                return;
            AudioMixer.Set("sfx volume", value ? OnDecibels : OffDecibels);
            AudioMixer.Set("ui volume", value ? OnDecibels : OffDecibels);
            AudioMixer.Set("ambient volume", value ? OnDecibels : OffDecibels);
        }
    }

    /// <summary>Returns the only handler, which is created when it is first needed.</summary>
    public static AudioHandler GetInstance()
    {
        CreateStaticInstance();
        return instance!;
    }

    public static void CreateStaticInstance()
    {
        if (instance == null)
            SceneManager.Active.Add(Resources.Load<Template>(TemplatePath)!.Compose());
    }

    /// <summary>Puts both switches into the save, which is written to the disk later.</summary>
    public static void SaveAudioSettings()
    {
        SaveServicePrefs.SetInt(MusicKey, isMusicOn ? 1 : 0);
        SaveServicePrefs.SetInt(SoundsKey, isSoundOn ? 1 : 0);
    }

    public static void PlayClip(string clipKey) => PlayClip(clipKey, 1, 1);

    public static void PlayClip(string clipKey, float volume, float pitch)
    {
        if (FindClip(clipKey) is { } clip)
            PlayOnce(instance!.soundSource, clip, volume, pitch);
    }

    public static void PlayClip(string clipKey, float volume, float pitch, int channel)
    {
        if (FindClip(clipKey) is { } clip)
            PlayOnce(instance!.channels[channel].channelSource, clip, volume, pitch);
    }

    public static void PlayClip(string clipKey, float volume, Vector3 pos)
    {
        if (FindClip(clipKey) is { } clip)
            PassingSound.Play(clip, pos, volume);
    }

    public static void PlayClip(AudioClip clip, float volume, Vector3 pos)
    {
        if (IsHeard())
            PassingSound.Play(clip, pos, volume);
    }

    /// <summary>Plays a sound at a position. Up to distance.X metres it has its full volume, and from distance.Y metres
    /// on it is silent.</summary>
    public static void PlayClip(AudioClip clip, float volume, Vector3 pos, Vector2 distance)
    {
        if (!IsHeard())
            return;
        var source = PassingSound.Play(clip, pos, volume, name: "one shot audio");
        (source.minDistance, source.maxDistance) = (distance.X, distance.Y);
    }

    /// <summary>Plays a sound on a channel. It is repeated if the channel's source loops. Returns null while sounds are
    /// switched off.</summary>
    public static Channel? PlayClipLoop(string clipKey, int channel)
    {
        if (!IsHeard())
            return null;
        var wanted = instance!.channels[channel];
        if (FindClip(clipKey) is { } clip)
        {
            wanted.channelSource.clip = clip;
            wanted.channelSource.Play();
        }
        return wanted;
    }

    /// <summary>Plays a piece of music until the scene ends.</summary>
    public static void LoadMusic(string musicKey)
    {
        CreateStaticInstance();
        if (!isMusicOn || !instance!.audioDatabase.music.TryGetValue(musicKey, out var clip))
            return;
        instance.musicSource.Stop();
        instance.musicSource.clip = clip;
        instance.musicSource.Play();
    }

    /// <summary>Repeats a sound every <paramref name="delay"/> seconds until <see cref="StopRapidPlay"/> is
    /// called.</summary>
    public static void PlayRapid(string clipKey, float delay)
    {
        if (FindClip(clipKey) is not { } clip)
            return;
        StopRapidPlay();
        instance!.rapidVar = instance.StartRoutine(instance.Repeat(clip, delay));
    }

    public static void StopRapidPlay() => Existing?.rapidVar?.Stop();

    public static void PauseMusic() => Existing?.musicSource.Pause();

    public static void ContinueMusic()
    {
        if (isMusicOn && Existing?.musicSource is { isPlaying: false, clip: not null } source)
            source.Play();
    }

    static AudioHandler? Existing => instance == null ? null : instance;

    protected override void OnCreate()
    {
        if (instance != null)
            return;
        instance = this;
        audioDatabase = Resources.Load<AudioDatabase>(DatabasePath) ?? audioDatabase;
        sceneObject.KeepAcrossScenes();
        musicOn = ReadSwitch(MusicKey, defaultMusicOnState);
        soundsOn = ReadSwitch(SoundsKey, defaultSoundOnState);
    }

    protected override void OnStart()
    {
        if (instance != this)
            return;
        SceneManager.Loaded += _ => StopAll();
        var session = User.GetSession();
        session.onGamePaused += PauseAll;
        session.onGameResume += ContinueAll;
    }

    static bool ReadSwitch(string key, bool byDefault) => SaveServicePrefs.ReadInt(key, byDefault ? 1 : 0) == 1;

    static bool IsHeard()
    {
        CreateStaticInstance();
        return isSoundOn;
    }

    static AudioClip? FindClip(string key) => IsHeard() ? instance!.audioDatabase.clips.GetValueOrDefault(key) : null;

    static void PlayOnce(AudioSource source, AudioClip clip, float volume, float pitch)
    {
        source.pitch = pitch;
        source.PlayOneShot(clip, volume);
    }

    IEnumerator<Wait> Repeat(AudioClip clip, float delay)
    {
        while (true)
        {
            soundSource.PlayOneShot(clip);
            yield return Wait.Seconds(delay);
        }
    }

    void StopAll()
    {
        musicSource.Stop();
        foreach (var channel in channels)
            channel.channelSource.Stop();
    }

    void PauseAll()
    {
        if (isMusicOn)
            musicSource.Pause();
        foreach (var channel in channels)
            channel.channelSource.Pause();
    }

    void ContinueAll()
    {
        if (isMusicOn)
            musicSource.Play();
        foreach (var channel in channels)
            channel.channelSource.Play();
    }
}
