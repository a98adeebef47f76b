namespace Dunefall.Game.Gifts.Rewards;

/// <summary>The kinds of gifts. Their names are part of the save, so they must never change.</summary>
public enum GameplayRewardType
{
    Monowheel = 0,
    SuperPickaxe = 1,
    SuperHoover = 2,
    GoldChest = 4,
}
