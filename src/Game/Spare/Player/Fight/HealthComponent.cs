using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Spare.Core.Data;

namespace Dunefall.Game.Spare.Player.Fight;

/// <summary>Heals a character, protects it for a while, and lets it die.</summary>
public sealed class HealthComponent : Component
{
    const float Forever = -1;
    const float SecondsToFall = 0.25f;

    MovementEngine? movementEngine;
    Animator? animator;

    public required Health health;
    public required GameplayAttributes attrs;
    public string deathAnimKey = "";
    public ParticleEffect? healFx;

    /// <summary>True while attackers must not hurt the character. They have to check this themselves.</summary>
    public bool IsInvulnerable { get; private set; }

    protected override void OnCreate()
    {
        var node = GetInParents<IDiNode>()!;
        movementEngine = node.Get<MovementEngine>();
        animator = node.Get<Animator>();
    }

    public void Heal(int value)
    {
        health.Heal(value);
        healFx?.Play();
    }

    /// <summary>Restores a share of the full health, from 0 to 1. Half points are rounded to the even number.</summary>
    public void HealPercent(float fraction) => Heal((int)MathF.Round(health.max * fraction));

    public void HealFull()
    {
        health.SetMax();
        healFx?.Play();
    }

    /// <summary>Protects the character for this many seconds, or for good if <paramref name="time"/> is −1.</summary>
    public void SetInvulnerable(float time)
    {
        if (time <= 0 && time != Forever)
            return;
        IsInvulnerable = true;
        if (time > 0)
            this.DelayCall(time, () => IsInvulnerable = false);
    }

    public void Die()
    {
        attrs.SetEneableAllGameplayEffects(false);
        attrs.AddTag(GameplayTag.Died);
        if (movementEngine is not null)
        {
            movementEngine.SetInput(default);
            movementEngine.lookAtTarget = null;
            movementEngine.isKinematic = true;
        }
        if (animator is null)
            return;
        animator.CrossFade(deathAnimKey, SecondsToFall);
        for (int layer = 1; layer < animator.LayerCount && layer <= 2; layer++)
            animator.SetLayerWeight(layer, 0);
    }
}
