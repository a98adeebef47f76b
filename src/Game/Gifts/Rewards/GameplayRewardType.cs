namespace Dunefall.Game.Gifts.Rewards;

/// <summary>The kinds of gifts that lie in the sand. Their names are saved and never change.</summary>
public enum GameplayRewardType
{
    Monowheel = 0,
    SuperPickaxe = 1,
    SuperHoover = 2,
    GoldChest = 4,
}
