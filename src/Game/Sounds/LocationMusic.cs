using System;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Levels;

namespace Dunefall.Game.Sounds;

/// <summary>Each place has its music, which rests now and then, so that the place itself is heard. It outlives scenes
/// beside the <see cref="AudioManager"/> and plays on while the player looks at the map, which has a tune of its own
/// for when it rests.</summary>
public sealed class LocationMusic : Component
{
    const int Passes = 2;
    const float ShortestRest = 40;
    const float LongestRest = 60;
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

    /// <summary>Takes turns with the default one.</summary>
    public AudioClip? secondMusicClip;
    public AudioGroup mixerGroup = AudioGroup.Music;
    public float fadeTime = 1;

    /// <summary>The object's own. What it plays goes on where a place has no music.</summary>
    public AudioSource musicSource { get; private set; } = null!;

    /// <summary>From the first bar.</summary>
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

    /// <summary>Fades now and comes back from the first bar after that many seconds.</summary>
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
        next = clip == defaultMusicClip ? secondMusicClip ?? clip : clip == secondMusicClip ? defaultMusicClip : clip;
        end = GameTime.realTime + Passes * (clip?.Length ?? 0);
        nextStart = end + GameRandom.Range(ShortestRest, LongestRest);
        (musicSource.volume, sinceStart, secondsToFade) = (fadeTime > 0 ? 0 : 1, 0, SecondsToEnd);
        musicSource.Play();
        onMusicStarted?.Invoke();
    }

    void End()
    {
        musicSource.Stop();
        onMusicEnded?.Invoke();
    }
}
