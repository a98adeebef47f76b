using Dunefall.Engine.Animation;

namespace Dunefall.Game.Player.View;

/// <summary>Tells <see cref="PlayerAnimationEvents"/> that an animation state has ended, under the name
/// <see cref="eventName"/>.</summary>
public sealed class OnAnimationEndEvent : StateBehaviour
{
    public required string eventName;

    public override void OnExit(Animator animator, StateInfo state) =>
        animator.Get<PlayerAnimationEvents>()?.OnAnimEnd(eventName);
}
