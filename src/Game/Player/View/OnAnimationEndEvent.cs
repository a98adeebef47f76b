using Dunefall.Engine.Animation;

namespace Dunefall.Game.Player.View;

/// Tells the hero's animation events by name that a state has been left.
public sealed class OnAnimationEndEvent : StateBehaviour
{
    public required string eventName;

    public override void OnExit(Animator animator, StateInfo state) => animator.Get<PlayerAnimationEvents>()?.OnAnimEnd(eventName);
}
