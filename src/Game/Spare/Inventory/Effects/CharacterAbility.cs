using Dunefall.Game.Inventory.Effects;

namespace Dunefall.Game.Spare.Inventory.Effects;

/// <summary>An effect that lets a character do something.</summary>
public abstract class CharacterAbility : GameplayEffect;
