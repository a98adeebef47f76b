using System;

namespace Dunefall.Game.Core.Geometry;

/// One direction of a grid, or several.
[Flags]
public enum Axis
{
    None = 0,
    X = 1,
    Y = 2,
    Z = 4,
}
