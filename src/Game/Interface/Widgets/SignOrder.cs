namespace Dunefall.Game.Interface.Widgets;

/// <summary>Which signs in the world lie over which, however near they are. What things and people tell lies below all
/// of these.</summary>
public static class SignOrder
{
    public const int OfTheHero = 1;
    public const int ToPress = 2;
    public const int Price = 3;
}
