using System;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Models;

namespace Dunefall.Game.Motion.Playing;

/// <summary>One animation, begun in any of the ways that a controller offers.</summary>
public sealed class AnimationGenericPlay : IPlayableAnimation
{
    ClipPlayback? playback;
    Animator? animator;

    public AnimationType animationType;
    public AnimationEventBar animationEvents = new();

    /// <summary>The parameter or the state.</summary>
    public string key = "";
    public int integer;

    /// <summary>In seconds.</summary>
    public float crossFade = 0.1f;
    public AnimationClip? clip;

    /// <summary>What the states are tagged with that a parameter leads to.</summary>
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
