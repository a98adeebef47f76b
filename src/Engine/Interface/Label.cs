using System.Numerics;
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

/// A text. <c>&lt;color=#FFC23D&gt;gold&lt;/color&gt;</c> colours a part of it.
public sealed class Label : Graphic
{
    public string text = "";
    public float size = 46;

    /// When above 0, the text shrinks from its size down to this to fit its rectangle.
    public float minSize;
    public Alignment alignment = Alignment.Centre;
    public VerticalAlignment verticalAlignment = VerticalAlignment.Middle;

    /// The colour of an edge round the letters, a tenth of their size wide.
    public Colour? outline;

    /// Breaks lines that are longer than the rectangle is wide.
    public bool wraps;

    /// What the text needs at its full size, without breaking lines.
    public Vector2 PreferredSize => Vector2.Zero;
}
