namespace Dunefall.Engine.Interface;

public enum FillMethod
{
    Whole,
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,
    /// <summary>Fills the image clockwise, beginning at the top.</summary>
    Radial,
}

/// <summary>A picture or shape that fills its rectangle. A partly filled pill keeps its round end.</summary>
public sealed class Image : Graphic
{
    public Sprite? sprite = Sprite.Square;
    public bool keepsAspect;
    public FillMethod fill;

    /// <summary>How much of the image is shown, from 0 to 1.</summary>
    public float fillAmount = 1;
}
