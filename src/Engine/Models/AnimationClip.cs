using System;

namespace Dunefall.Engine.Models;

/// <summary>A movement of a skeleton, kept as one key a frame.</summary>
public sealed class AnimationClip(string name, Skeleton skeleton, float length, BonePose[] keys)
{
    public string Name { get; } = name;
    public Skeleton Skeleton { get; } = skeleton;
    /// <summary>In seconds.</summary>
    public float Length { get; } = length;
    /// <summary>Ends as it begins.</summary>
    public bool IsLooping { get; init; }
    /// <summary>How far a figure of scale 1 comes in one cycle; 0 when it stands.</summary>
    public float Metres { get; init; }
    /// <summary>In order of their times.</summary>
    public ClipEvent[] Events { get; init; } = [];

    /// <summary>Nothing but the skeleton at rest.</summary>
    internal static AnimationClip Still(string name, Skeleton skeleton) =>
        new(name, skeleton, 1, skeleton.Rest.ToArray());

    /// <summary>Writes the moment after so many cycles. A loop goes round, others stay at their ends.</summary>
    internal void Sample(double cycles, BonePose[] into)
    {
        int bones = Skeleton.Count;
        int last = keys.Length / Math.Max(bones, 1) - 1;
        double phase = IsLooping ? cycles - Math.Floor(cycles) : Math.Clamp(cycles, 0, 1);
        float frame = (float)(phase * last);
        int from = Math.Min((int)frame, Math.Max(last - 1, 0));
        int to = Math.Min(from + 1, last);
        for (int i = 0; i < bones; i++)
            into[i] = BonePose.Mix(keys[from * bones + i], keys[to * bones + i], frame - from);
    }
}

/// <summary>Something that happens so many seconds into a clip: a strike, a step.</summary>
public readonly record struct ClipEvent(float Time, string Name);
