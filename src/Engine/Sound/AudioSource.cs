namespace Dunefall.Engine.Sound;

/// <summary>Plays sounds at an object. Whether a sound still plays depends on the clock alone, so the game runs the
/// same with and without speakers.</summary>
public sealed class AudioSource : Component
{
    public AudioClip? clip;

    /// <summary>Variations of a sound that repeats. Each time it begins, a different one becomes the clip.</summary>
    public AudioClip[] variations = [];

    public float volume = 1;
    public float pitch = 1;

    /// <summary>Repeats the clip. Sounds played with <see cref="PlayOneShot"/> never repeat.</summary>
    public bool loop;

    public AudioGroup group = AudioGroup.Sfx;

    /// <summary>How much the object's place counts: 0 is heard the same everywhere, 1
    /// depends on distance and direction.</summary>
    public float spatialBlend;

    /// <summary>Metres up to which the sound keeps its full volume.</summary>
    public float minDistance = 4;
    /// <summary>Metres from which on the sound can't be heard.</summary>
    public float maxDistance = 16;

    /// <summary>True while a sound plays or waits for its delay, false while it is paused.</summary>
    public bool isPlaying => Voices.IsPlaying(this);

    /// <summary>Plays the clip from the beginning, or from where it was paused.</summary>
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

    /// <summary>Plays a clip on top of whatever this source is playing.</summary>
    public void PlayOneShot(AudioClip? clip, float volumeScale = 1)
    {
        if (clip is not null)
            Begin(clip, volumeScale, isOneShot: true, 0);
    }

    public void Pause() => Voices.Pause(this);

    public void Stop() => Voices.Stop(this);

    protected override void OnDisable() => Stop();

    /// <summary>Returns the volume that remains at this distance, from 0 to 1.</summary>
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
        // A sound too far away to be heard must not keep an equal one nearby from being played.
        if (AudioListener.Position is not { } ear || LoudnessAt(ear) > 0)
            if (EqualSounds.Admit(clip))
                clip.TakeTurn();
            else
                scale = 0;
        Voices.Begin(this, clip, scale, isOneShot, delay);
    }
}
