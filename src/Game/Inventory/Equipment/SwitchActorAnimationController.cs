using Dunefall.Engine.Animation;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Gives a character other animations while he wears the item, for example on a monowheel.</summary>
public sealed class SwitchActorAnimationController : GameplayEffect
{
    Animator? animator;
    AnimatorController? former;

    public required AnimatorController controller;

    public override void Activate(GameplayAttributes attributes)
    {
        animator = attributes.GetInChildren<Animator>();
        if (animator is null)
            return;
        former = animator.controller;
        animator.controller = controller;
    }

    public override void Deactivate(GameplayAttributes attributes)
    {
        if (animator != null && former is not null)
            animator!.controller = former;
    }
}
