namespace Dunefall.Game.Expeditions.Levels;

public enum Side
{
    /// North.
    Up = 0,
    Down = 1,
    Left = 2,
    Right = 3,
}
