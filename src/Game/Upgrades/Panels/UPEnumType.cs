namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Identifies an upgrade panel for quests, locks and offers.</summary>
public enum UPEnumType
{
    None = 0,
    Pickaxe = 1,
    Hoover = 2,
    Tree = 3,
    WaterCollector = 4,
    WaterPump = 5,
    WaterFilter = 6,
    Kitchen = 7,
    DormA = 8,
    DormB = 81,
    DormC = 82,
    DormD = 83,
    DormE = 84,
    BenchPickaxe = 9,
    BenchHoover = 10,
    Factory = 11,
    Farm = 12,
    TomatoShop = 13,
    BedCornA = 14,
    BedCornB = 141,
    BedTomatoA = 15,
    BedTomatoB = 151,
    Tower = 152,
    BikeWorkshop = 153,
}
