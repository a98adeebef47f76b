using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Sounds;

/// <summary>Controls the mixer. It muffles the music while a screen covers the game, and lets journeys begin and end in
/// silence. There is only one, which outlives scenes.</summary>
public sealed class AudioManager : Component
{
    const string Master = "master volume";
    const string Sfx = "sfx volume";
    const string SfxLowPass = "sfx lowpass";
    const string MusicLowPass = "MusicLowpass";
    const string MusicHighPass = "MusicHighPass";
    const float SilenceDecibels = -80;
    const float DuckedDecibels = -50;
    const float SecondsBeforeReset = 2;
    const float SecondsToPause = 0.3f;

    /// <summary>First half of the name of another mixer parameter. <see cref="switchParameter"/> is the second
    /// half.</summary>
    public string groupName = "";
    public string switchParameter = "";

    /// <summary>Highest frequency in hertz that is normally heard.</summary>
    public float defaultLowPass = 22000;

    /// <summary>Lowest frequency in hertz that is normally heard.</summary>
    public float defaultHighPass = 10;

    /// <summary>Highest frequency in hertz that is heard while the music is muffled.</summary>
    public float LowPass = 1000;

    /// <summary>Lowest frequency in hertz that is heard while the music is muffled.</summary>
    public float HighPass = 650;

    static AudioManager() => ProcessState.OnReset(() => Instance = null);

    public static AudioManager? Instance { get; private set; }

    public void SetMusicFilter()
    {
        Fade(MusicLowPass, LowPass, 1);
        Fade(MusicHighPass, HighPass, 1);
    }

    public void SetDefaultMusicFilter()
    {
        Fade(MusicLowPass, defaultLowPass, 1);
        Fade(MusicHighPass, defaultHighPass, 1);
    }

    /// <summary>Gives the music back its normal sound. The change begins after 2 seconds.</summary>
    public void ResetMusicFilter()
    {
        var low = AudioMixer.Get(MusicLowPass);
        var high = AudioMixer.Get(MusicHighPass);
        Tweening.CallAfter(SecondsBeforeReset, () =>
        {
            Fade(MusicLowPass, low, defaultLowPass, 1);
            Fade(MusicHighPass, high, defaultHighPass, 1);
        });
    }

    public void SetSfxLowpassFilter() => Fade(SfxLowPass, LowPass, 1);
    public void SetDefaultSfxLowpassFilter() => Fade(SfxLowPass, defaultLowPass, 1);

    /// <summary>Lowers the volume of sounds, unless the player has switched them off.</summary>
    public void SetSFXLowVolume() => FadeEffects(DuckedDecibels, 1);
    public void SetDefaultSFXVolume() => FadeEffects(0, 1);

    public void SetMasterVolumeLow() => Fade(Master, SilenceDecibels, 2);
    public void SetDefaultMasterVolume() => Fade(Master, 0, 3);

    public void SetMixerGroupVolume(float volume) => AudioMixer.Set(groupName + switchParameter, volume);

    protected override void OnCreate()
    {
        if (Instance != null)
        {
            sceneObject.SetActive(false);
            return;
        }
        Instance = this;
        sceneObject.KeepAcrossScenes();
        SceneManager.Loaded += Arrive;
    }

    protected override void OnStart()
    {
        if (AudioHandler.soundsOn)
            AudioMixer.Set(Sfx, 0);
        AudioMixer.Set(MusicLowPass, defaultLowPass);
        AudioMixer.Set(SfxLowPass, defaultLowPass);
        AudioMixer.Set(MusicHighPass, defaultHighPass);
        // Motors and hammers must not be heard behind the pause screen. The fades are unscaled, because the game's time
        // stands still.
        var session = User.GetSession();
        session.onGamePaused += static () => FadeEffects(DuckedDecibels, SecondsToPause)?.SetUnscaled();
        session.onGameResume += static () => FadeEffects(0, SecondsToPause)?.SetUnscaled();
    }

    protected override void OnDestroy() => SceneManager.Loaded -= Arrive;

    void Arrive(Scene scene)
    {
        if (scene.Name == SceneNames.Map)
            SetMusicFilter();
        if (!SceneNames.IsLocation(scene.Name))
            return;
        ResetMusicFilter();
        SetDefaultSFXVolume();
        if (AudioMixer.Get(Master) < 0)
            SetDefaultMasterVolume();
    }

    /// <summary>Changes the volume of sounds gradually. If the player switches sounds off in the meantime, the change
    /// stops, because it would make them audible again.</summary>
    static Tween? FadeEffects(float to, float seconds)
    {
        if (!AudioHandler.soundsOn)
            return null;
        Tween? fade = null;
        return fade = Run(AudioMixer.Get(Sfx), to, seconds, value =>
        {
            if (AudioHandler.soundsOn)
                AudioMixer.Set(Sfx, value);
            else
                fade?.Kill();
        });
    }

    static void Fade(string parameter, float to, float seconds) =>
        Fade(parameter, AudioMixer.Get(parameter), to, seconds);

    static void Fade(string parameter, float from, float to, float seconds) =>
        Run(from, to, seconds, value => AudioMixer.Set(parameter, value));

    static Tween Run(float from, float to, float seconds, Action<float> set) =>
        Tweening.Virtual(from, to, seconds, set).SetEase(Ease.Linear);
}
