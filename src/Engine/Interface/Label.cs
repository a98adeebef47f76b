using Dunefall.Engine.Interface.Text;

namespace Dunefall.Engine.Interface;

public enum Alignment
{
    Left,
    Centre,
    Right,
}

public enum VerticalAlignment
{
    Top,
    Middle,
    Bottom,
}

/// <summary>A text. Parts of it can be coloured: <c>&lt;color=#FFC23D&gt;gold&lt;/color&gt;</c>.</summary>
public sealed class Label : Graphic
{
    readonly TextLayout layout = new();
    (string text, Font usual) measured;
    float maxWidth = float.PositiveInfinity;
    Vector2 preferred;

    public string text = "";

    /// <summary>Height of a line in canvas units.</summary>
    public float size = 46;

    /// <summary>Smallest size to which the text may shrink to fit its rectangle; 0 if it may not shrink.</summary>
    public float minSize;
    public Alignment alignment = Alignment.Centre;
    public VerticalAlignment verticalAlignment = VerticalAlignment.Middle;

    /// <summary>Colour of an outline around the letters, a tenth of the text size wide.</summary>
    public Colour? outline;

    /// <summary>Breaks lines that are wider than the rectangle.</summary>
    public bool wraps;

    /// <summary>Makes the rectangle as wide as the text.</summary>
    public bool fitsWidth;

    /// <summary>Room that the text needs at its full size without breaking lines.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            if (!ReferenceEquals(measured.text, text) || measured.usual != Font.Usual)
            {
                measured = (text, Font.Usual);
                preferred = layout.Measure(text);
            }
            return preferred * size;
        }
    }

    /// <summary>Where the letters stand, relative to the rectangle's pivot.</summary>
    public TextLayout Layout
    {
        get
        {
            layout.Place(this, Rect.Rect);
            return layout;
        }
    }

    internal void Fit()
    {
        if (fitsWidth)
            Rect.sizeDelta.X = System.MathF.Min(PreferredSize.X, maxWidth);
    }

    /// <summary>Limits the width of the text, for a group that is too narrow for all its children.</summary>
    internal void FitInto(float width)
    {
        maxWidth = width;
        Fit();
    }
}
