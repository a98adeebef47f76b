namespace Dunefall.Game.Expeditions.Levels;

public enum Side
{
    /// <summary>North.</summary>
    Up = 0,
    Down = 1,
    Left = 2,
    Right = 3,
}
