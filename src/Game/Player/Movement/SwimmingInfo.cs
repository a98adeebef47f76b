using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.Movement;

/// <summary>Marks somebody who can swim.</summary>
public sealed class SwimmingInfo : Component;
