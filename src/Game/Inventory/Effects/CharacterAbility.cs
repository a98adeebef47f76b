namespace Dunefall.Game.Inventory.Effects;

/// <summary>An effect that is something the character can do.</summary>
public abstract class CharacterAbility : GameplayEffect;
