namespace Dunefall.Game.Player.Movement;

/// <summary>Marks a character that can swim.</summary>
public sealed class SwimmingInfo : Component;
