using Dunefall.Engine.Animation;

namespace Dunefall.Game.Core.Figures;

/// <summary>Tells which animations a figure plays. A finished animation counts as playing until the animator leaves its
/// state, so every animation that plays only once needs a transition out of it.</summary>
public static class AnimatorExtensions
{
    public static bool IsAnyAnimationPlaying(this Animator animator, int layer = 0) =>
        float.IsFinite(animator.Current(layer).NormalisedTime) || animator.IsInTransition(layer);

    public static bool IsAnimationPlaying(this Animator animator, string stateName, int layer = 0) =>
        animator.IsAnyAnimationPlaying(layer)
            && (animator.Current(layer).Name == stateName || animator.Next(layer).Name == stateName);

    public static bool IsAnimationPlayingTag(this Animator animator, string tag, int layer = 0) =>
        animator.IsAnyAnimationPlaying(layer)
            && (animator.Current(layer).Tag == tag || animator.Next(layer).Tag == tag);

    /// <summary>Returns true if this animation has played more than a share of its length, from 0 to 1.</summary>
    public static bool IsAnimationPlayedUntil(this Animator animator, string stateName, float neededNormalizedTime,
        int layer = 0) =>
        animator.IsAnyAnimationPlaying(layer)
        && (IsPast(animator.Current(layer), stateName, neededNormalizedTime)
            || IsPast(animator.Next(layer), stateName, neededNormalizedTime));

    /// <summary>Returns true while the animator changes to this animation, or plays it without changing to
    /// another.</summary>
    public static bool IsPlayAttackAnimation(this Animator animator, string animationName, int layer = 0) =>
        (animator.IsInTransition(layer) ? animator.Next(layer) : animator.Current(layer)).Name == animationName;

    public static void ResetAllTriggers(this Animator animator)
    {
        foreach (var parameter in animator.Parameters)
            if (parameter.Type == ParameterType.Trigger)
                animator.ResetTrigger(parameter.Name);
    }

    public static bool HasParameter(this Animator animator, string name, ParameterType type)
    {
        foreach (var parameter in animator.Parameters)
            if (parameter.Name == name && parameter.Type == type)
                return true;
        return false;
    }

    static bool IsPast(in StateInfo state, string name, float time) =>
        state.Name == name && time < state.NormalisedTime % 1;
}
