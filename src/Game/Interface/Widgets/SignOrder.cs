namespace Dunefall.Game.Interface.Widgets;

/// <summary>Drawing order of signs in the world. A sign with a higher number covers one with a lower number, even if
/// that is nearer. Amounts and feelings have order 0.</summary>
public static class SignOrder
{
    /// <summary>Speech bubbles.</summary>
    public const int Words = 1;
    public const int Hero = 2;
    public const int Pressable = 3;
    public const int Price = 4;
}
