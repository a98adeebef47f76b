namespace Dunefall.Engine.Models;

/// <summary>A movement of a skeleton, stored as one key for each bone and frame.</summary>
public sealed class AnimationClip(string name, Skeleton skeleton, float length, BonePose[] keys)
{
    public string Name { get; } = name;
    public Skeleton Skeleton { get; } = skeleton;
    /// <summary>Length in seconds.</summary>
    public float Length { get; } = length;
    public bool IsLooping { get; init; }
    /// <summary>Metres that a figure of scale 1 moves forward in one cycle; 0 if it stays in place.</summary>
    public float Metres { get; init; }
    /// <summary>Events in the order of their times.</summary>
    public ClipEvent[] Events { get; init; } = [];

    /// <summary>Returns a clip in which the skeleton stays at rest.</summary>
    internal static AnimationClip Still(string name, Skeleton skeleton) =>
        new(name, skeleton, 1, skeleton.Rest.ToArray());

    /// <summary>Writes the pose after this many cycles. A looping clip starts over; any
    /// other stays at its last frame.</summary>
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

/// <summary>Something that happens in a clip, such as a strike or a step, <c>Time</c> seconds after it began.</summary>
public readonly record struct ClipEvent(float Time, string Name);
