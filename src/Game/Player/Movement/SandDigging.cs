using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.Movement;

/// Marks a character that can dig sand.
public sealed class SandDigging : Component;
