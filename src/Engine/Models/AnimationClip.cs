using System;

namespace Dunefall.Engine.Models;

/// A movement of a skeleton, kept as one key a frame.
public sealed class AnimationClip(string name, Skeleton skeleton, float length, BonePose[] keys)
{
    public string Name { get; } = name;
    public Skeleton Skeleton { get; } = skeleton;
    /// In seconds.
    public float Length { get; } = length;
    /// Ends as it begins.
    public bool IsLooping { get; init; }
    /// How far a figure of scale 1 comes in one cycle; 0 when it stands.
    public float Metres { get; init; }
    /// In order of their times.
    public ClipEvent[] Events { get; init; } = [];

    /// Nothing but the skeleton at rest.
    internal static AnimationClip Still(string name, Skeleton skeleton) => new(name, skeleton, 1, skeleton.Rest.ToArray());

    /// Writes the moment after so many cycles. A loop goes round, others stay at their ends.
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

/// Something that happens so many seconds into a clip: a strike, a step.
public readonly record struct ClipEvent(float Time, string Name);
