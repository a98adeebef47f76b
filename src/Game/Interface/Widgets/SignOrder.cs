namespace Dunefall.Game.Interface.Widgets;

/// <summary>Drawing order of signs in the world. A sign with a higher number covers one with a lower number, even if
/// that is nearer. Amounts and feelings have order 0.</summary>
public static class SignOrder
{
    /// <summary>Signs above the hero's head, such as that of a full bag.</summary>
    public const int Hero = 1;

    /// <summary>Speech bubbles. Words pass, but signs stay, so the signs can wait.</summary>
    public const int Words = 2;
    public const int Pressable = 3;
    public const int Price = 4;
}
