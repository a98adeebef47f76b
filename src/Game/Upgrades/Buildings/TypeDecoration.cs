namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>What hangs on a wall of planks.</summary>
public enum TypeDecoration
{
    None = 0,
    Tape = 1,
    Hammer = 2,
    RoadSign = 3,
    SignYellow = 4,
    Wood = 5,
    Saw = 6,
}
