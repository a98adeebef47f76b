using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Sound;

/// <summary>One playing of a clip. For the game its place follows the clock, so that all goes the same way without
/// speakers; the mixer follows what was heard. Once a frame the game tells the mixer how loud and how fast it
/// is.</summary>
sealed class Voice
{
    const float WidestPan = 0.6f;
    const float HighestPitch = 4;

    /// <summary>How long what is over for the game may still be heard, because speakers are late.</summary>
    const float Echo = 0.5f;

    const float SecondsToGiveWay = 0.2f;

    /// <summary>What a block at the highest pitch needs, in stereo.</summary>
    public const int LargestRead = (int)(HighestPitch * Mixdown.Block + 4) * 2;

    // The game's side.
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

    // Told to the mixer.
    ClipSamples samples = null!;
    float left;
    float right;
    float step;
    bool loops;
    bool isHeld;
    bool isCut;

    // The mixer's side.
    double position;
    float lastLeft;
    float lastRight;
    bool isOver;

    public bool IsPlaying => !isStopped && !isPaused && !HasEnded;

    /// <summary>For choosing who is heard when there are too many.</summary>
    public float Loudness => Math.Max(left, right);

    public bool IsHeardJingle => clip.IsJingle && HasBegun && !isOver && Loudness > 0;

    /// <summary>Whether it is a jingle that is to be heard now.</summary>
    public bool IsJingleNow => clip.IsJingle && !givesWay && IsPlaying && since <= GameTime.realTime;

    /// <summary>Seconds since it was to be heard.</summary>
    public float Age => (float)(GameTime.realTime - asked);

    /// <summary>The mixer knows of it.</summary>
    public bool HasBegun { get; private set; }

    bool Loops => !isOneShot && source.loop;
    bool HasEnded => !Loops && Played >= clip.Length;
    float Pitch => Math.Clamp(source.pitch, 0, HighestPitch);

    /// <summary>Seconds of the clip. A delayed voice began in the future.</summary>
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

    /// <summary>Begins a moment later.</summary>
    public void Wait() => since = GameTime.realTime + Mixdown.BlockSeconds;

    /// <summary>Falls silent but counts as playing.</summary>
    public void GiveWay()
    {
        givesWay = true;
        if (!HasBegun)
            scale = 0;
    }

    /// <summary>False once it is over for game and mixer.</summary>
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
            (loops, isHeld, step) = (Loops, isPaused, Pitch);
            if (givesWay)
                scale = Math.Max(0, scale - GameTime.unscaledDeltaTime / SecondsToGiveWay);
            (left, right) = isPaused ? (0, 0) : Place(ear, eye);
            bool isFirst = !HasBegun && since <= GameTime.realTime;
            HasBegun |= isFirst;
            // A clip's own beginning is soft; a loop's isn't.
            if (isFirst && !loops)
            {
                lastLeft = left;
                lastRight = right;
            }
        }
        return !(isStopped || HasEnded) || !(isOver || GameTime.realTime - lastAlive > Echo);
    }

    public void Hush() => (left, right) = (0, 0);

    /// <summary>Reads on where the clip isn't decoded yet, and reports what can't be.</summary>
    public void Prepare()
    {
        samples.GoOn();
        clip.TellFault(source);
    }

    /// <summary>Adds the next block to a group, gliding to the volume it was told.</summary>
    public void Mix(float[] group, float[] buffer)
    {
        if (!HasBegun || isOver || (isHeld && lastLeft == 0 && lastRight == 0))
            return;
        int channels = clip.File.Channels;
        long first = (long)position;
        double offset = position - first;
        var frames = buffer.AsSpan(0, ((int)(offset + step * Mixdown.Block) + 4) * channels);
        if (!samples.Read(first - 1, frames, loops))
            return;
        if (lastLeft + lastRight + left + right > 0)
            Add(frames, offset, channels, group);
        lastLeft = left;
        lastRight = right;
        position += step * Mixdown.Block;
        isOver = isCut || (!loops && position >= clip.File.Frames);
    }

    void Add(ReadOnlySpan<float> frames, double offset, int channels, float[] group)
    {
        float gainLeft = lastLeft;
        float gainRight = lastRight;
        float glideLeft = (left - lastLeft) / Mixdown.Block;
        float glideRight = (right - lastRight) / Mixdown.Block;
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

    /// <summary>Between the second and the third of four frames, on a smooth curve through them.</summary>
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

    /// <summary>Volume for both ears: by the distance to the hero, and by the place on the screen.</summary>
    (float, float) Place(Vector3? ear, Camera? eye)
    {
        float volume = source.volume * scale;
        float blend = Math.Clamp(source.spatialBlend, 0, 1);
        if (blend == 0)
            return (volume, volume);
        var position = source.transform.Position;
        if (ear is { } there)
        {
            float near = (source.maxDistance - Vector3.Distance(position, there))
                / Math.Max(source.maxDistance - source.minDistance, 0.01f);
            volume *= 1 + (Math.Clamp(near, 0, 1) - 1) * blend;
        }
        float side = eye is null ? 0 : Math.Clamp(eye.WorldToViewport(position).X * 2 - 1, -1, 1) * WidestPan * blend;
        var (sin, cos) = MathF.SinCos((1 + side) * MathF.PI / 4);
        return (volume * cos * MathF.Sqrt(2), volume * sin * MathF.Sqrt(2));
    }
}
