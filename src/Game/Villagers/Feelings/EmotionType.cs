namespace Dunefall.Game.Villagers.Feelings;

public enum EmotionType
{
    None = 0,
    Sad = 1,
    Happy = 2,
    Starve_Corn = 4,
    No_Corn = 5,
    Starve_Tomato = 6,
    No_Tomato = 7,
    Thrist = 8,
    No_Water = 9,
    Help = 16,
    HasNoPlace = 32,
    NeedBuilding = 64,
    BuyTomato = 90,

    /// <summary>The villager can't pay, because the place's pile of coins is full.</summary>
    NoRoomForCoins = 91,
}
