using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Player;
using Dunefall.Game.Player.View;

namespace Dunefall.Game.Spare.Player.Fight;

/// <summary>Holds the weapon in a character's hand.</summary>
public sealed class WeaponSlot : Component
{
    public sealed class Settings
    {
        public bool lookAtTargetInMovement;
        public bool lookAtTargetInIdle;
        public bool attackInMotion;
        public bool canUseForAttack;
        public bool needCheckIsInFireZone;

        public void Reset() =>
            lookAtTargetInMovement = lookAtTargetInIdle = attackInMotion = canUseForAttack =
                needCheckIsInFireZone = false;
    }

    WeaponUseBehaviour? currentWeapon;

    public string animationAttackTrigger = "";
    public Settings settings = new();

    public GameplayAttributes? gameplayAttributes { get; private set; }
    public PlayerRoot? player { get; set; }
    public PlayerAnimationEvents? playerView { get; private set; }

    protected override void OnCreate()
    {
        player = GetInParents<PlayerRoot>(includeInactive: true);
        gameplayAttributes = GetInParents<GameplayAttributes>(includeInactive: true);
        playerView = GetInParents<IDiNode>()!.Get<PlayerAnimationEvents>();
    }

    /// <summary>Puts a weapon into the hand in place of the current one; null only puts the current one away.</summary>
    public void SetWeapon(WeaponUseBehaviour? handWeapon)
    {
        currentWeapon?.OnWeaponDiactivate(this);
        settings.Reset();
        handWeapon?.OnWeaponActivate(this);
        currentWeapon = handWeapon;
    }

    public bool HasCurrentWeapon() => currentWeapon is not null;
    public bool HasAttackTool() => HasCurrentWeapon() && settings.canUseForAttack;
    public void OnAnimAttack() => currentWeapon?.OnAnimAttack(this);
}
