namespace Dunefall.Game.Spare.Player.Movement;

/// <summary>Marks a character that can dig sand.</summary>
public sealed class SandDigging : Component;
