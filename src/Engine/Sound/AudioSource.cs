using System;
using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Sound;

/// <summary>Makes an object heard. Whether something still plays follows the clock, also where there are no
/// speakers.</summary>
public sealed class AudioSource : Component
{
    public AudioClip? clip;

    /// <summary>Of what repeats, another one becomes the clip each time it begins.</summary>
    public AudioClip[] variations = [];

    public float volume = 1;
    public float pitch = 1;

    /// <summary>Counts for the clip, never for one-shots.</summary>
    public bool loop;

    public AudioGroup group = AudioGroup.Sfx;

    /// <summary>0 is heard everywhere alike, 1 comes from where the object is.</summary>
    public float spatialBlend;

    /// <summary>Full up to the one, silent from the other on, in metres.</summary>
    public float minDistance = 4;
    public float maxDistance = 16;

    /// <summary>Also true while a delayed sound waits, and false while paused.</summary>
    public bool isPlaying => Voices.IsPlaying(this);

    /// <summary>From the beginning, or on from where it was paused.</summary>
    public void Play()
    {
        if (!Voices.Resume(this))
            PlayDelayed(0);
    }

    public void PlayDelayed(float seconds)
    {
        Voices.Stop(this, onlyClip: true);
        clip = variations.PickOther() ?? clip;
        if (clip is not null)
            Begin(clip, 1, isOneShot: false, seconds);
    }

    /// <summary>Over whatever this source plays already.</summary>
    public void PlayOneShot(AudioClip? clip, float volumeScale = 1)
    {
        if (clip is not null)
            Begin(clip, volumeScale, isOneShot: true, 0);
    }

    public void Pause() => Voices.Pause(this);

    public void Stop() => Voices.Stop(this);

    protected override void OnDisable() => Stop();

    /// <summary>By the distance alone, from 1 to 0.</summary>
    internal float LoudnessAt(Vector3 ear)
    {
        float near =
            (maxDistance - Vector3.Distance(transform.Position, ear)) / Math.Max(maxDistance - minDistance, 0.01f);
        return 1 + (Math.Clamp(near, 0, 1) - 1) * Math.Clamp(spatialBlend, 0, 1);
    }

    void Begin(AudioClip clip, float scale, bool isOneShot, float delay)
    {
        clip.TellFault(this);
        if (clip.Length == 0 || !Enabled || !sceneObject.IsActive)
            return;
        // What is too far away silences nobody near.
        if (AudioListener.Position is not { } ear || LoudnessAt(ear) > 0)
            if (EqualSounds.IsTooSoon(clip))
                scale = 0;
            else
                clip.TakeTurn();
        Voices.Begin(this, clip, scale, isOneShot, delay);
    }
}
