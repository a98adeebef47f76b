using Dunefall.Engine.Animation;
using Dunefall.Engine.Models;

namespace Dunefall.Game.Motion.Playing;

/// <summary>Plays an animation in any of the ways that an animator offers.</summary>
public sealed class AnimationGenericPlay : IPlayableAnimation
{
    ClipPlayback? playback;
    Animator? animator;

    public AnimationType animationType;
    public AnimationEventBar animationEvents = new();

    /// <summary>Name of the parameter or state that starts the animation.</summary>
    public string key = "";
    public int integer;

    /// <summary>Seconds in which the former animation fades into this one.</summary>
    public float crossFade = 0.1f;
    public AnimationClip? clip;

    /// <summary>Tag of the states to which the parameter leads. The animation's events come from these
    /// states.</summary>
    public string listenTag = "";
    public int layer;

    public event Action? OnEndLoop
    {
        add => animationEvents.OnEndLoop += value;
        remove => animationEvents.OnEndLoop -= value;
    }

    public void Play(Animator animator)
    {
        this.animator = animator;
        switch (animationType)
        {
            case AnimationType.AnimatorBool:
                animator.SetBool(key, true);
                break;
            case AnimationType.AnimatorInteger:
                animator.SetInt(key, integer);
                break;
            case AnimationType.AnimatorTrigger:
                animator.SetTrigger(key);
                break;
            case AnimationType.AnimatorStatePlay:
                animator.CrossFade(key, crossFade);
                animationEvents.ListenEventsFromAnimatorState(animator, key, layer);
                return;
            case AnimationType.Playables:
                playback = animator.PlayClip(clip!);
                animationEvents.ListenEventsFromPlayable(playback);
                return;
        }
        animationEvents.ListenEventsFromAnimatorTag(animator, listenTag, layer);
    }

    public void Stop()
    {
        if (animator is null)
            return;
        if (animationType == AnimationType.Playables)
            playback?.Stop();
        else if (animationType == AnimationType.AnimatorInteger)
            animator.SetInt(key, 0);
        else if (animationType == AnimationType.AnimatorBool)
            animator.SetBool(key, false);
        animationEvents.StopListen();
    }
}
