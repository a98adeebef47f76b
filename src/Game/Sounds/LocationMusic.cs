using System;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Levels;

namespace Dunefall.Game.Sounds;

/// Each place has its music. It outlives scenes beside the <see cref="AudioManager"/> and plays on while the player looks at the map.
public sealed class LocationMusic : Component
{
    float sinceStart;

    public AudioClip? defaultMusicClip, farmMusicClip, thirdLocationMusicClip, pinewoodMusicClip;
    public AudioGroup mixerGroup = AudioGroup.Music;
    public float fadeTime = 1;

    /// The object's own. What it plays goes on where a place has no music.
    public AudioSource musicSource { get; private set; } = null!;

    /// From the first bar.
    public event Action? onMusicStarted;

    protected override void OnCreate()
    {
        musicSource = Get<AudioSource>() ?? sceneObject.AddComponent<AudioSource>();
        (musicSource.volume, musicSource.loop, musicSource.group) = (0, true, mixerGroup);
        SceneManager.Loaded += Change;
    }

    protected override void OnStart() => Begin();

    protected override void Update()
    {
        if (sinceStart >= fadeTime)
            return;
        sinceStart += GameTime.deltaTime;
        musicSource.volume = MathF.Min(sinceStart / fadeTime, 1);
    }

    protected override void OnDisable() => SceneManager.Loaded -= Change;

    void Change(Scene scene)
    {
        if (scene.Name != SceneNames.Map)
            Begin();
    }

    void Begin()
    {
        musicSource.clip = SceneManager.Active.Name switch
        {
            SceneNames.Home => defaultMusicClip,
            SceneNames.Farm => farmMusicClip,
            SceneNames.Station => thirdLocationMusicClip,
            _ => musicSource.clip,
        };
        (musicSource.volume, sinceStart) = (fadeTime > 0 ? 0 : 1, 0);
        musicSource.Play();
        onMusicStarted?.Invoke();
    }
}
