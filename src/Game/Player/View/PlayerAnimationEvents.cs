using System;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.View;

/// Passes on what happens in the hero's clips, such as the moment in which his tool hits. It sits beside his animator.
public sealed class PlayerAnimationEvents : Component
{
    public event Action? onExtraction;
    public event Action? onAnimEnds;
    public event Action? onAttack;
    public event Action? onAttackReady;

    /// With the state that has ended.
    public event Action<string>? onAnimEnd;

    protected override void OnCreate()
    {
        if (Get<Animator>() is not { } animator)
            return;
        animator.On(nameof(OnExtraction), OnExtraction);
        animator.On(nameof(OnAnimEnds), OnAnimEnds);
        animator.On(nameof(OnAnimAttack), OnAnimAttack);
        animator.On(nameof(OnAttackReady), OnAttackReady);
    }

    public void OnExtraction() => onExtraction?.Invoke();
    public void OnAnimEnds() => onAnimEnds?.Invoke();
    public void OnAnimAttack() => onAttack?.Invoke();
    public void OnAttackReady() => onAttackReady?.Invoke();

    /// Called by whoever watches the animator's states.
    public void OnAnimEnd(string name) => onAnimEnd?.Invoke(name);
}
