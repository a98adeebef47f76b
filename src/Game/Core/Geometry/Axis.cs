namespace Dunefall.Game.Core.Geometry;

/// <summary>One axis of a grid, or several.</summary>
[Flags]
public enum Axis
{
    None = 0,
    X = 1,
    Y = 2,
    Z = 4,
}
