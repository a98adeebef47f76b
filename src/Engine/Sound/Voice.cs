using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Sound;

/// <summary>One playing of a clip. For the game, how far it has come follows the clock, so the game runs the same
/// without speakers. The mixer counts the frames that were really played. Once a frame, the game tells the mixer
/// how loud and how fast to play.</summary>
sealed class Voice
{
    /// <summary>How far a sound at the edge of the screen moves to one ear; 1 would silence the other ear.</summary>
    const float WidestPan = 0.6f;
    const float HighestPitch = 4;

    /// <summary>Seconds for which a sound that has ended for the game can still be heard,
    /// because the speakers lag behind.</summary>
    const float LagSeconds = 0.5f;

    /// <summary>Seconds in which a jingle fades out when it gives way to another.</summary>
    const float FadeOutSeconds = 0.2f;

    /// <summary>Samples that a stereo block needs at the highest pitch.</summary>
    public const int MaxSamplesPerBlock = (int)(HighestPitch * Mixdown.BlockFrames + 4) * 2;

    // Fields that only the game's thread uses.
    public AudioSource source = null!;
    public AudioClip clip = null!;
    public bool isOneShot;
    public bool isPaused;
    public bool isStopped;
    bool givesWay;
    float scale;
    double played;
    double since;
    double lastAlive;
    double asked;

    // Fields that the game's thread sets for the mixer.
    ClipSamples samples = null!;
    float left;
    float right;
    float step;
    bool loops;
    bool isHeld;
    bool isCut;

    // Fields that only the mixer's thread uses.
    double position;
    float lastLeft;
    float lastRight;
    bool isOver;

    public bool IsPlaying => !isStopped && !isPaused && !HasEnded;

    /// <summary>The louder of both channels. When too many sounds play, the loudest are chosen by this.</summary>
    public float Loudness => Math.Max(left, right);

    public bool IsHeardJingle => clip.IsJingle && HasBegun && !isOver && Loudness > 0;

    /// <summary>True if this is a jingle that should be heard now.</summary>
    public bool IsJingleNow => clip.IsJingle && !givesWay && IsPlaying && since <= GameTime.realTime;

    /// <summary>Seconds since the sound was meant to begin.</summary>
    public float Age => (float)(GameTime.realTime - asked);

    /// <summary>True once the mixer knows that the sound has begun.</summary>
    public bool HasBegun { get; private set; }

    bool Loops => !isOneShot && source.loop;
    bool HasEnded => !Loops && Played >= clip.Length;
    float Pitch => Math.Clamp(source.pitch, 0, HighestPitch);

    /// <summary>How many seconds of the clip have been played. A sound with a delay begins in the future.</summary>
    double Played => played + (isPaused ? 0 : Math.Max(0, GameTime.realTime - since) * Pitch);

    public void Begin(AudioSource source, AudioClip clip, float scale, bool isOneShot, float delay)
    {
        this.source = source;
        this.clip = clip;
        this.scale = scale;
        this.isOneShot = isOneShot;
        played = 0;
        since = GameTime.realTime + delay;
        lastAlive = GameTime.realTime;
        asked = GameTime.realTime + delay;
        samples = clip.Samples;
        position = 0;
        lastLeft = 0;
        lastRight = 0;
        isPaused = isStopped = givesWay = HasBegun = isHeld = isCut = isOver = false;
    }

    public void Pause(bool value)
    {
        Mark();
        isPaused = value;
    }

    /// <summary>Puts the beginning off by a moment.</summary>
    public void Wait() => since = GameTime.realTime + Mixdown.BlockSeconds;

    /// <summary>Lets the sound fade out. It still counts as playing.</summary>
    public void GiveWay()
    {
        givesWay = true;
        if (!HasBegun)
            scale = 0;
    }

    /// <summary>Tells the mixer how to play the sound from now on. Returns false once it is over
    /// for both the game and the mixer.</summary>
    public bool Tell(Vector3? ear, Camera? eye)
    {
        Mark();
        if (isStopped)
        {
            left = 0;
            right = 0;
            isCut = true;
        }
        else if (!HasEnded)
        {
            lastAlive = GameTime.realTime;
            loops = Loops;
            isHeld = isPaused;
            step = Pitch;
            if (givesWay)
                scale = Math.Max(0, scale - GameTime.unscaledDeltaTime / FadeOutSeconds);
            (left, right) = isPaused ? (0, 0) : Place(ear, eye);
            bool isFirst = !HasBegun && since <= GameTime.realTime;
            HasBegun |= isFirst;
            // Clips begin softly by themselves. Loops don't, so they are faded in.
            if (isFirst && !loops)
            {
                lastLeft = left;
                lastRight = right;
            }
        }
        return !(isStopped || HasEnded) || !(isOver || GameTime.realTime - lastAlive > LagSeconds);
    }

    public void Hush() => (left, right) = (0, 0);

    /// <summary>Decodes more of the clip if necessary, and logs it if that fails.</summary>
    public void Prepare()
    {
        samples.GoOn();
        clip.TellFault(source);
    }

    /// <summary>Adds the next block of sound to a group, changing the volume
    /// gradually to the one the game has set.</summary>
    public void Mix(float[] group, float[] buffer)
    {
        if (!HasBegun || isOver || (isHeld && lastLeft == 0 && lastRight == 0))
            return;
        int channels = clip.File.Channels;
        long first = (long)position;
        double offset = position - first;
        var frames = buffer.AsSpan(0, ((int)(offset + step * Mixdown.BlockFrames) + 4) * channels);
        if (!samples.Read(first - 1, frames, loops))
            return;
        if (lastLeft + lastRight + left + right > 0)
            Add(frames, offset, channels, group);
        lastLeft = left;
        lastRight = right;
        position += step * Mixdown.BlockFrames;
        isOver = isCut || (!loops && position >= clip.File.Frames);
    }

    void Add(ReadOnlySpan<float> frames, double offset, int channels, float[] group)
    {
        float gainLeft = lastLeft;
        float gainRight = lastRight;
        float glideLeft = (left - lastLeft) / Mixdown.BlockFrames;
        float glideRight = (right - lastRight) / Mixdown.BlockFrames;
        for (int i = 0; i < group.Length; i += 2)
        {
            int at = (int)offset;
            float between = (float)(offset - at);
            float sound = Curve(frames[(at * channels)..], channels, between);
            group[i] += sound * (gainLeft += glideLeft);
            group[i + 1] += (channels == 1 ? sound : Curve(frames[(at * channels + 1)..], channels, between))
                * (gainRight += glideRight);
            offset += step;
        }
    }

    /// <summary>Returns a value between the second and the third of four frames, on a
    /// smooth curve through all of them.</summary>
    static float Curve(ReadOnlySpan<float> frames, int channels, float t)
    {
        float a = frames[0];
        float b = frames[channels];
        float c = frames[2 * channels];
        float d = frames[3 * channels];
        return b + t / 2 * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
    }

    void Mark()
    {
        played = Loops ? Played % clip.Length : Played;
        since = Math.Max(since, GameTime.realTime);
    }

    /// <summary>Returns the volume for the left and the right ear. It depends on the distance to the hero
    /// and on the place on the screen.</summary>
    (float, float) Place(Vector3? ear, Camera? eye)
    {
        float volume = source.volume * scale;
        float blend = Math.Clamp(source.spatialBlend, 0, 1);
        if (blend == 0)
            return (volume, volume);
        var here = source.transform.Position;
        if (ear is { } there)
        {
            float near = (source.maxDistance - Vector3.Distance(here, there))
                / Math.Max(source.maxDistance - source.minDistance, 0.01f);
            volume *= 1 + (Math.Clamp(near, 0, 1) - 1) * blend;
        }
        float side = eye is null ? 0 : Math.Clamp(eye.WorldToViewport(here).X * 2 - 1, -1, 1) * WidestPan * blend;
        var (sin, cos) = MathF.SinCos((1 + side) * MathF.PI / 4);
        return (volume * cos * MathF.Sqrt(2), volume * sin * MathF.Sqrt(2));
    }
}
