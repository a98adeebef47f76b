using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.Movement;

/// Marks somebody who can swim.
public sealed class SwimmingInfo : Component;
