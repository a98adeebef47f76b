namespace Dunefall.Game.Inventory.Attributes;

/// <summary>The numbers that describe a character. Tables store the values of these entries, so they must never
/// change.</summary>
public enum Attribute
{
    None = 0,
    Health = 2,
    MaxHealth = 650,
    AnimationSpeed = 1711,
    MovementSpeed = 6,
    DiggingSand_MovementSpeed = 1606,
    RotateSpeed = 1715,
    DiggingSand_RotateSpeed = 1625,
    ExtractionSpeed = 5454,
    ExtractionDamage = 4215,
    ExtractionRadius = 4216,
    ExtractionTriggerAngle = 4217,
    ExtractionHitSplashAngle = 4218,
    Weapon_VG_Energy = 949,
    Weapon_VG_MaxEnergy = 950,
}
