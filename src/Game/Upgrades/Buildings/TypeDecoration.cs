namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>Decoration on a section of a building site's plank fence.</summary>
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
