using Dunefall.Engine.Assets;

namespace Dunefall.Game.Player.Fight;

/// What a hand weapon does while it is in its slot.
public abstract class WeaponUseBehaviour : ConfigurationAsset
{
    /// Here it may change the slot's settings.
    public virtual void OnWeaponActivate(WeaponSlot slot) { }
    public virtual void OnWeaponDiactivate(WeaponSlot slot) { }
    public virtual void OnAnimAttack(WeaponSlot slot) { }
}
