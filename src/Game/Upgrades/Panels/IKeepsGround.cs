using Dunefall.Engine.Mathematics;

namespace Dunefall.Game.Upgrades.Panels;

/// Needs some ground for itself, also while nothing lies there: no price is laid on it.
public interface IKeepsGround
{
    /// In the world; its height doesn't matter.
    Bounds Ground { get; }
}
