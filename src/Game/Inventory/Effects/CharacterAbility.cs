namespace Dunefall.Game.Inventory.Effects;

/// <summary>An effect that lets a character do something. Not used by the village yet.</summary>
public abstract class CharacterAbility : GameplayEffect;
