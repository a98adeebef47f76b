using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Levels;

namespace Dunefall.Game.Sounds;

/// <summary>Plays the music of each place. It rests now and then, so that the place itself can be heard. This component
/// outlives scenes beside the <see cref="AudioManager"/>. When the player opens the map, the music of the place goes
/// on; the map's own tune begins only if the music was resting.</summary>
public sealed class LocationMusic : Component
{
    const int TimesInARow = 2;
    const float ShortestRestSeconds = 40;
    const float LongestRestSeconds = 60;
    const float SecondsToEnd = 5;
    const float SecondsToMakeRoom = 1.5f;

    float sinceStart;
    float secondsToFade = SecondsToEnd;
    double end;
    double nextStart;
    AudioClip? next;

    public AudioClip? defaultMusicClip;
    public AudioClip? farmMusicClip;
    public AudioClip? thirdLocationMusicClip;
    public AudioClip? pinewoodMusicClip;
    public AudioClip? mapMusicClip;

    /// <summary>The village's second tune, which alternates with the default one.</summary>
    public AudioClip? secondMusicClip;
    public AudioGroup mixerGroup = AudioGroup.Music;
    public float fadeTime = 1;

    /// <summary>The object's own source. In a place without music, it goes on with what it played before.</summary>
    public AudioSource musicSource { get; private set; } = null!;

    /// <summary>Raised each time a tune begins with its first bar.</summary>
    public event Action? onMusicStarted;
    public event Action? onMusicEnded;

    protected override void OnCreate()
    {
        musicSource = Get<AudioSource>() ?? sceneObject.AddComponent<AudioSource>();
        musicSource.volume = 0;
        musicSource.loop = true;
        musicSource.group = mixerGroup;
        SceneManager.Loaded += Change;
    }

    protected override void OnStart() => BeginHere();

    protected override void Update()
    {
        double now = GameTime.realTime;
        if (now >= nextStart)
            Begin(next);
        else if (now >= end && musicSource.isPlaying)
            End();
        sinceStart += GameTime.deltaTime;
        musicSource.volume = Math.Clamp(MathF.Min(sinceStart / fadeTime, (float)(end - now) / secondsToFade), 0, 1);
    }

    protected override void OnDisable() => SceneManager.Loaded -= Change;

    /// <summary>Fades out the music now. It begins again with its first bar after this many seconds.</summary>
    public void MakeRoom(float seconds)
    {
        if (GameTime.realTime < end)
            (next, end, secondsToFade) = (musicSource.clip, GameTime.realTime + SecondsToMakeRoom, SecondsToMakeRoom);
        nextStart = GameTime.realTime + seconds;
    }

    void Change(Scene scene)
    {
        if (scene.Name != SceneNames.Map || !musicSource.isPlaying)
            BeginHere();
    }

    void BeginHere() => Begin(SceneManager.Active.Name switch
    {
        SceneNames.Home => defaultMusicClip,
        SceneNames.Farm => farmMusicClip,
        SceneNames.Station => thirdLocationMusicClip,
        SceneNames.Map => mapMusicClip ?? musicSource.clip,
        _ => musicSource.clip,
    });

    void Begin(AudioClip? clip)
    {
        musicSource.clip = clip;
        next = TuneAfter(clip);
        end = GameTime.realTime + TimesInARow * (clip?.Length ?? 0);
        nextStart = end + GameRandom.Range(ShortestRestSeconds, LongestRestSeconds);
        (musicSource.volume, sinceStart, secondsToFade) = (fadeTime > 0 ? 0 : 1, 0, SecondsToEnd);
        musicSource.Play();
        onMusicStarted?.Invoke();
    }

    AudioClip? TuneAfter(AudioClip? clip)
    {
        if (clip == defaultMusicClip)
            return secondMusicClip ?? clip;
        return clip == secondMusicClip ? defaultMusicClip : clip;
    }

    void End()
    {
        musicSource.Stop();
        onMusicEnded?.Invoke();
    }
}
