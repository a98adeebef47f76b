using Dunefall.Engine.Animation;

namespace Dunefall.Game.Player.View;

/// <summary>Tells the hero's animation events by name that a state has been left.</summary>
public sealed class OnAnimationEndEvent : StateBehaviour
{
    public required string eventName;

    public override void OnExit(Animator animator, StateInfo state) =>
        animator.Get<PlayerAnimationEvents>()?.OnAnimEnd(eventName);
}
