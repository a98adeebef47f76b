using System.Numerics;
using Dunefall.Engine.Interface.Text;
using Dunefall.Engine.Mathematics;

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

/// <summary>A text. <c>&lt;color=#FFC23D&gt;gold&lt;/color&gt;</c> colours a part of it.</summary>
public sealed class Label : Graphic
{
    readonly TextLayout layout = new();
    (string text, Font usual) measured;
    float room = float.PositiveInfinity;
    Vector2 measure;

    public string text = "";

    /// <summary>The height of a line.</summary>
    public float size = 46;

    /// <summary>When above 0, the text shrinks from its size down to this to fit its rectangle.</summary>
    public float minSize;
    public Alignment alignment = Alignment.Centre;
    public VerticalAlignment verticalAlignment = VerticalAlignment.Middle;

    /// <summary>The colour of an edge round the letters, a tenth of their size wide.</summary>
    public Colour? outline;

    /// <summary>Breaks lines that are longer than the rectangle is wide.</summary>
    public bool wraps;

    /// <summary>Makes the rectangle as wide as the text.</summary>
    public bool fitsWidth;

    /// <summary>What the text needs at its full size, without breaking lines.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            if (!ReferenceEquals(measured.text, text) || measured.usual != Font.Usual)
                (measured, measure) = ((text, Font.Usual), layout.Measure(text));
            return measure * size;
        }
    }

    /// <summary>Where the letters stand, in the frame of the rectangle.</summary>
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
            Rect.sizeDelta.X = System.MathF.Min(PreferredSize.X, room);
    }

    /// <summary>In a group that is too narrow for all.</summary>
    internal void FitInto(float width)
    {
        room = width;
        Fit();
    }
}
