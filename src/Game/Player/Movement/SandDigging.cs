namespace Dunefall.Game.Player.Movement;

/// <summary>Marks a character that can dig sand. Not used by the village yet.</summary>
public sealed class SandDigging : Component;
