namespace Dunefall.Engine.Interface;

public enum FillMethod
{
    Whole,
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,
    /// Clockwise from the top.
    Radial,
}

/// A picture or a shape, stretched over its rectangle. A pill that is filled only partly keeps its round end.
public sealed class Image : Graphic
{
    public Sprite? sprite = Sprite.Square;
    public bool keepsAspect;
    public FillMethod fill;

    /// The share that is shown, from 0 to 1.
    public float fillAmount = 1;
}
