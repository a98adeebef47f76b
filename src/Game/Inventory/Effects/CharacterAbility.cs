namespace Dunefall.Game.Inventory.Effects;

/// An effect that is something the character can do.
public abstract class CharacterAbility : GameplayEffect;
