using Dunefall.Engine.Assets;

namespace Dunefall.Game.Player.Fight;

/// <summary>What a hand weapon does while it is in its slot.</summary>
public abstract class WeaponUseBehaviour : ConfigurationAsset
{
    /// <summary>Here it may change the slot's settings.</summary>
    public virtual void OnWeaponActivate(WeaponSlot slot) { }
    public virtual void OnWeaponDiactivate(WeaponSlot slot) { }
    public virtual void OnAnimAttack(WeaponSlot slot) { }
}
