namespace Dunefall.Game.Interface.Widgets;

/// <summary>Colours of the interface. Each strong colour has a darker one for the lips of buttons.</summary>
public static class Palette
{
    public static readonly Colour Plum = Colour.Hex("#4A2C4E");
    public static readonly Colour Cream = Colour.Hex("#FFF7E6");
    public static readonly Colour CreamLip = Colour.Hex("#D9B98C");
    public static readonly Colour Teal = Colour.Hex("#27B8AE");
    public static readonly Colour TealLip = Colour.Hex("#17858A");
    public static readonly Colour Gold = Colour.Hex("#FFC63F");
    public static readonly Colour GoldLip = Colour.Hex("#E08E1B");
    public static readonly Colour PaleGold = Colour.Hex("#FFE9A8");
    public static readonly Colour Coral = Colour.Hex("#F4694F");
    public static readonly Colour CoralLip = Colour.Hex("#C4423A");
    public static readonly Colour Green = Colour.Hex("#7CCB4B");
    public static readonly Colour GreenLip = Colour.Hex("#4C9A35");

    /// <summary>Used only for the VIP pack.</summary>
    public static readonly Colour Violet = Colour.Hex("#7A3F86");
    public static readonly Colour Shadow = Colour.Hex("#3A1B34");

    public static Colour White(float alpha) => Colour.White.WithAlpha(alpha);
}
