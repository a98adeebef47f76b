namespace Dunefall.Game.Expeditions.Levels;

/// <summary>A side of a cell, as on a map: up is north.</summary>
public enum Side
{
    Up = 0,
    Down = 1,
    Left = 2,
    Right = 3,
}
