using Dunefall.Engine.Mathematics;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Needs some ground for itself, also while nothing lies there: no price is laid on it.</summary>
public interface IKeepsGround
{
    /// <summary>In the world; its height doesn't matter.</summary>
    Bounds Ground { get; }
}
