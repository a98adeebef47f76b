using Dunefall.Engine.Assets;

namespace Dunefall.Game.Spare.Player.Fight;

/// <summary>Defines what a hand weapon does while a character holds it.</summary>
public abstract class WeaponUseBehaviour : ConfigurationAsset
{
    /// <summary>Called when a character takes up the weapon, which may change the settings of the slot.</summary>
    public virtual void OnWeaponActivate(WeaponSlot slot) { }
    public virtual void OnWeaponDiactivate(WeaponSlot slot) { }
    public virtual void OnAnimAttack(WeaponSlot slot) { }
}
