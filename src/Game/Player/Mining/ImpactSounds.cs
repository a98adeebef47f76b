using System.Collections.Generic;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Player.Mining;

/// <summary>The sound of a hit on the resource beside it tells how much is left. All resources share one pause between
/// two sounds, and no clip is heard twice in a row.</summary>
public sealed class ImpactSounds : Component
{
    const float CoolDown = 0.1f;
    const float LowestPitch = 0.92f;
    const float HighestPitch = 1.08f;

    static double lastImpactTime = double.NegativeInfinity;
    static AudioClip? lastImpactClip;

    static ImpactSounds() =>
        ProcessState.OnReset(() => (lastImpactTime, lastImpactClip) = (double.NegativeInfinity, null));

    readonly List<SceneObject> liveSounds = [];
    ExtractableResource resource = null!;
    AudioClip[] selectedSounds = [];
    AudioClip[] currentSounds = [];
    int activeSteps = -1;

    /// <summary>Hits in general, when two pieces are left, when one is left, and with the super tool. Two clips or more
    /// each.</summary>
    public required AudioClip[] impactSounds;
    public AudioClip[] step2Sounds = [];
    public AudioClip[] step3Sounds = [];
    public AudioClip[] rvImpactSounds = [];
    public AudioGroup mixerGroup = AudioGroup.Sfx;
    public float maxAudioSources = 5;

    protected override void OnCreate()
    {
        resource = Get<ExtractableResource>()!;
        resource.onDamaged += _ => PlayImpactSound();
        resource.onRefused += PlayImpactSound;
    }

    protected override void OnStart() => ChooseSounds();

    /// <summary>Whether it is struck with the super tool.</summary>
    public void SetRvSounds(bool state) =>
        currentSounds = state && rvImpactSounds.Length > 0 ? rvImpactSounds : selectedSounds;

    void PlayImpactSound()
    {
        ChooseSounds();
        if (GameTime.time - lastImpactTime < CoolDown)
        {
            Log.Message("Impact sound is cooling down. Wait before playing again.", this);
            return;
        }
        if (currentSounds.Length == 0)
        {
            Log.Warning("No impact sounds assigned.", this);
            return;
        }
        if (PickClip() is not { } clip)
        {
            Log.Warning("All impact sounds have been played. Resetting last played sound.", this);
            lastImpactClip = null;
            return;
        }
        lastImpactClip = clip;
        lastImpactTime = GameTime.time;
        Play(clip);
    }

    /// <summary>Anew whenever a piece has gone.</summary>
    void ChooseSounds()
    {
        int count = 0;
        foreach (var child in resource.stepsParent.Children)
            if (child.sceneObject.IsActive)
                count++;
        if (count == activeSteps)
            return;
        activeSteps = count;
        var special = count < 2 ? step3Sounds : count == 2 ? step2Sounds : impactSounds;
        currentSounds = selectedSounds = special.Length > 0 ? special : impactSounds;
    }

    /// <summary>Null when there is none but the last one.</summary>
    AudioClip? PickClip() => currentSounds is [var only] && only == lastImpactClip ? null : currentSounds.PickOther();

    void Play(AudioClip clip)
    {
        var source =
            new AudioSource { clip = clip, group = mixerGroup, pitch = GameRandom.Range(LowestPitch, HighestPitch) };
        var sound = new SceneObject("ImpactSound", at: transform.Position) { source };
        SceneManager.Active.Add(sound);
        source.Play();
        sound.Destroy(clip.Length / source.pitch);
        liveSounds.RemoveAll(static one => one.IsDestroyed);
        liveSounds.Add(sound);
        if (liveSounds.Count > maxAudioSources)
            liveSounds[0].Destroy();
    }
}
