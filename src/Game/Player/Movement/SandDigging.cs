using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.Movement;

/// <summary>Marks a character that can dig sand.</summary>
public sealed class SandDigging : Component;
