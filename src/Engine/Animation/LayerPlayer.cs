using Dunefall.Engine.Models;

namespace Dunefall.Engine.Animation;

/// <summary>Plays one layer of an animator: the current state, and the one that fades in over it.</summary>
internal sealed class LayerPlayer
{
    readonly Animator animator;
    readonly AnimatorLayer layer;
    readonly BonePose[] pose;
    readonly BonePose[] spare;
    readonly BonePose[] before;
    readonly Dictionary<AnimatorState, StateBehaviour[]> behaviours = [];
    Playback current;
    Playback next;
    float fade;
    float fadeLength;
    float? presenceBefore;
    int beginnings;

    public float weight;

    public bool IsFading { get; private set; }
    public StateInfo Current => Describe(current);
    public StateInfo Next => IsFading ? Describe(next) : StateInfo.None;

    /// <summary>The state that is fading in or, if none is, the current one.</summary>
    public AnimatorState Goal => IsFading ? next.State : current.State;
    public string ClipName => Goal.motion?.Mix(animator).Main.Name ?? "";

    public LayerPlayer(Animator animator, AnimatorLayer layer, int bones)
    {
        this.animator = animator;
        this.layer = layer;
        weight = layer.weight;
        pose = new BonePose[bones];
        spare = new BonePose[bones];
        before = new BonePose[bones];
        current = new Playback(layer.states[0], 0);
    }

    public AnimatorState? Find(string state) => layer.Find(state);

    public double? SecondsOf(AnimatorState state)
    {
        if (IsFading && next.State == state)
            return next.Seconds;
        return current.State == state ? current.Seconds : null;
    }

    /// <summary>Fades a state in. If another one was still fading in, the pose of this moment is kept
    /// and fades out in place of both.</summary>
    public void Begin(AnimatorState state, float seconds, double startSeconds = 0)
    {
        beginnings++;
        var beginning = new Playback(state, startSeconds);
        beginning.Cycles = startSeconds * CyclesPerSecond(state);
        if (IsFading)
        {
            presenceBefore = Compose();
            pose.CopyTo(before, 0);
            Exit(current);
            current = next;
        }
        IsFading = seconds > 0;
        fade = 0;
        fadeLength = seconds;
        if (IsFading)
        {
            next = beginning;
        }
        else
        {
            Exit(current);
            current = beginning;
            presenceBefore = null;
        }
        foreach (var behaviour in BehavioursOf(state))
            behaviour.OnEnter(animator, Describe(beginning));
    }

    public void Advance(float deltaTime, bool isHeard)
    {
        double from = Advance(ref current, deltaTime);
        // A state isn't left in the frame in which it begins to fade in, even if that is a long one: the parameters may
        // still tell what the figure did before, such as walk.
        bool mayLeave = !IsFading || fade > 0;
        if (IsFading)
        {
            from = Advance(ref next, deltaTime);
            fade += deltaTime;
            if (fade >= fadeLength)
            {
                var old = current;
                current = next;
                IsFading = false;
                presenceBefore = null;
                Exit(old);
            }
        }
        var playing = IsFading ? next : current;
        int begun = beginnings;
        if (isHeard)
            FireEvents(playing, from);
        if (begun == beginnings)
            foreach (var behaviour in BehavioursOf(playing.State))
                behaviour.OnUpdate(animator, Describe(playing));
        if (begun == beginnings && !IsFading && mayLeave)
            FollowTransitions(from);
    }

    /// <summary>Lays this layer's pose over the result of the layers below it.</summary>
    public void Apply(BonePose[] sum)
    {
        float share = Compose() * weight;
        if (share <= 0)
            return;
        if (layer.Root > 0)
            KeepAiming(sum);
        for (int i = 0; i < sum.Length; i++)
            if (layer.Covers[i])
                sum[i] = BonePose.Mix(sum[i], pose[i], share);
    }

    /// <summary>Undoes how the clip below turns the bone that carries this layer. Otherwise the nozzle in the hero's
    /// hands would swing with his hips as he runs.</summary>
    void KeepAiming(BonePose[] sum)
    {
        int under = animator.Skeleton.Parents[layer.Root];
        pose[layer.Root].Rotation =
            Quaternion.Inverse(sum[under].Rotation) * pose[under].Rotation * pose[layer.Root].Rotation;
    }

    /// <summary>Writes the layer's own pose and returns how much of it shows, from 0 to 1.</summary>
    float Compose()
    {
        float goal = Sample(IsFading ? next : current, pose);
        if (!IsFading)
            return goal;
        float start = presenceBefore ?? Sample(current, before);
        float share = fade / fadeLength;
        share *= share * (3 - 2 * share);
        if (goal <= 0)
            before.CopyTo(pose, 0);
        else if (start > 0)
            for (int i = 0; i < pose.Length; i++)
                pose[i] = BonePose.Mix(before[i], pose[i], share);
        return float.Lerp(start, goal, share);
    }

    float Sample(in Playback playback, BonePose[] into)
    {
        if (playback.State.motion is not { } motion)
            return 0;
        motion.Mix(animator).Sample(playback.Cycles, playback.Seconds, into, spare);
        return 1;
    }

    double Advance(ref Playback playback, float deltaTime)
    {
        double from = playback.Cycles;
        float passed = deltaTime * playback.State.speed;
        playback.Seconds += passed;
        playback.Cycles += passed * CyclesPerSecond(playback.State);
        return from;
    }

    float CyclesPerSecond(AnimatorState state) => state.motion?.Mix(animator).CyclesPerSecond ?? 1;

    /// <summary>Raises the events that a clip has passed since <c>from</c>, cycle by cycle, so that those before and
    /// after a loop's end come in the right order.</summary>
    void FireEvents(in Playback playback, double from)
    {
        if (playback.State.motion is not { } motion)
            return;
        var clip = motion.Mix(animator).Main;
        int begun = beginnings;
        for (double cycle = clip.IsLooping ? Math.Max(Math.Floor(from), 0) : 0; cycle < playback.Cycles; cycle++)
        {
            foreach (var clipEvent in clip.Events)
            {
                double at = cycle + clipEvent.Time / clip.Length;
                if (at < from || at >= playback.Cycles)
                    continue;
                animator.Fire(clipEvent.Name);
                if (begun != beginnings)
                    return;
            }
            if (!clip.IsLooping)
                return;
        }
    }

    void FollowTransitions(double from)
    {
        if (!FollowFirstDue(current.State.transitions, from))
            FollowFirstDue(layer.transitions, from);
    }

    bool FollowFirstDue(AnimatorTransition[] transitions, double from)
    {
        bool isLooping = Describe(current).IsLooping;
        foreach (var transition in transitions)
        {
            if (transitions == layer.transitions && transition.To == current.State.name
                || !transition.IsDue(animator, from, current.Cycles, isLooping)
                || layer.Find(transition.To) is not { } state)
                continue;
            transition.UseTriggers(animator);
            Begin(state, transition.seconds);
            return true;
        }
        return false;
    }

    void Exit(in Playback playback)
    {
        foreach (var behaviour in BehavioursOf(playback.State))
            behaviour.OnExit(animator, Describe(playback));
    }

    StateBehaviour[] BehavioursOf(AnimatorState state)
    {
        if (state.behaviours.Length == 0)
            return state.behaviours;
        if (!behaviours.TryGetValue(state, out var own))
            behaviours[state] = own = Array.ConvertAll(state.behaviours, b => b.Copy());
        return own;
    }

    StateInfo Describe(in Playback playback)
    {
        var state = playback.State;
        if (state.motion is not { } motion)
            return new StateInfo(state.name, state.tag, (float)playback.Cycles, 1, false);
        var mixture = motion.Mix(animator);
        return new StateInfo(state.name, state.tag, (float)playback.Cycles, 1 / mixture.CyclesPerSecond,
            mixture.Main.IsLooping);
    }

    struct Playback(AnimatorState state, double seconds)
    {
        public readonly AnimatorState State = state;
        public double Seconds = seconds;
        public double Cycles;
    }
}
