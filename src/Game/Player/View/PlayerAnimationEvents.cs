using Dunefall.Engine.Animation;

namespace Dunefall.Game.Player.View;

/// <summary>Passes on events in the hero's animations, such as the moment in which his tool hits. This component has to
/// be on the same object as his animator.</summary>
public sealed class PlayerAnimationEvents : Component
{
    public event Action? onExtraction;
    public event Action? onAnimEnds;
    public event Action? onAttack;
    public event Action? onAttackReady;

    /// <summary>Raised with the name of the animation state that has ended.</summary>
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

    /// <summary>Called by <see cref="OnAnimationEndEvent"/> when an animation state has ended.</summary>
    public void OnAnimEnd(string name) => onAnimEnd?.Invoke(name);
}
