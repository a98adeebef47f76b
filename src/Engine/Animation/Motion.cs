using Dunefall.Engine.Models;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Animation;

/// <summary>What an animation state plays: one clip, or a mix of two neighbouring clips chosen by a parameter. Mixed
/// clips share one phase, so that their steps agree.</summary>
public sealed class Motion
{
    /// <summary>How many times faster than at its own speed the fastest clip may play.
    /// Beyond this, legs would whirl.</summary>
    const float FastestPlayback = 1.5f;

    readonly string parameter;
    readonly float fullSpeed;
    readonly string[] names;
    readonly float[] places;
    readonly AnimationClip[] clips;

    /// <summary>Clips that the motion plays. They are known once <see cref="Prepare"/> has looked them up.</summary>
    internal IReadOnlyList<AnimationClip> Clips => clips;

    Motion(string[] names, float[] places, string parameter = "", float fullSpeed = 0)
    {
        this.names = names;
        this.places = places;
        this.parameter = parameter;
        this.fullSpeed = fullSpeed;
        clips = new AnimationClip[names.Length];
    }

    internal Motion(AnimationClip clip) : this([clip.Name], [0]) => clips[0] = clip;

    public static implicit operator Motion(string clip) => new([clip], [0]);

    /// <summary>Mixes clips by a parameter. Each clip plays alone where the parameter equals its
    /// <c>place</c>; places must ascend.</summary>
    public static Motion Blend(string parameter, params (float place, string clip)[] clips) =>
        new(Array.ConvertAll(clips, c => c.clip), Array.ConvertAll(clips, c => c.place), parameter);

    /// <summary>Mixes standing, walking and running so that feet don't slide at any speed. At a parameter of 1, the
    /// figure moves <c>fullSpeed</c> metres a second.</summary>
    public static Motion Gait(string parameter, float fullSpeed, params string[] clips) =>
        new(clips, new float[clips.Length], parameter, fullSpeed);

    /// <summary>Looks the clips up in the model. The figure stands still where one is missing.</summary>
    internal void Prepare(Model? model, Animator animator)
    {
        for (int i = 0; i < names.Length; i++)
        {
            if (model is null || !model.Clips.TryGetValue(names[i], out var clip))
            {
                Log.Error($"There is no clip \"{names[i]}\", so the figure stands still", animator);
                clip = AnimationClip.Still(names[i], model?.Skeleton ?? Skeleton.None);
            }
            clips[i] = clip;
            if (fullSpeed > 0)
                places[i] = clip.Metres / clip.Length;
        }
    }

    internal Mixture Mix(Animator animator)
    {
        if (clips.Length == 1)
            return new Mixture(clips[0], clips[0], 0, 1 / clips[0].Length);
        float value = animator.Read(parameter);
        if (fullSpeed > 0)
            value = MathF.Min(MathF.Abs(value) * fullSpeed / animator.transform.Scale.Y, places[^1] * FastestPlayback);
        int i = 0;
        while (i < clips.Length - 2 && value > places[i + 1])
            i++;
        var slow = clips[i];
        var fast = clips[i + 1];
        float share = Math.Clamp((value - places[i]) / MathF.Max(places[i + 1] - places[i], 1e-6f), 0, 1);
        float cycles;
        if (fullSpeed <= 0)
            cycles = 1 / float.Lerp(slow.Length, fast.Length, share);
        else if (slow.Metres <= 0)
            cycles = 1 / fast.Length;
        else
            cycles = value / float.Lerp(slow.Metres, fast.Metres, share);
        return new Mixture(slow, fast, share, cycles, OwnTime: fullSpeed > 0 && slow.Metres <= 0);
    }
}

/// <summary>Two clips of a motion, mixed for one moment. With <c>OwnTime</c> the first clip plays at its own pace, so
/// that people who stand don't breathe in step.</summary>
internal readonly record struct Mixture(AnimationClip First, AnimationClip Second, float Share, float CyclesPerSecond,
    bool OwnTime = false)
{
    public AnimationClip Main => Share < 0.5f ? First : Second;

    public void Sample(double cycles, double seconds, BonePose[] into, BonePose[] spare)
    {
        First.Sample(OwnTime ? seconds / First.Length : cycles, into);
        if (Share <= 0)
            return;
        Second.Sample(cycles, spare);
        for (int i = 0; i < into.Length; i++)
            into[i] = BonePose.Mix(into[i], spare[i], Share);
    }
}
