namespace Dunefall.Game.Interface.Widgets;

/// <summary>Drawing order of signs in the world. A sign with a higher number covers one with a lower number, even if
/// that is nearer. What things and villagers show about themselves has order 0.</summary>
public static class SignOrder
{
    public const int Hero = 1;
    public const int Pressable = 2;
    public const int Price = 3;
}
