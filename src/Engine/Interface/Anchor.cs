using System.Numerics;

namespace Dunefall.Engine.Interface;

/// <summary>Where in its parent a rectangle is held: the corners it follows, as shares of the parent's size, and its
/// own pivot.</summary>
public readonly record struct Anchor(Vector2 Min, Vector2 Max, Vector2 Pivot)
{
    public static readonly Anchor TopLeft = Point(0, 1);
    public static readonly Anchor Top = Point(0.5f, 1);
    public static readonly Anchor TopRight = Point(1, 1);
    public static readonly Anchor Left = Point(0, 0.5f);
    public static readonly Anchor Centre = Point(0.5f, 0.5f);
    public static readonly Anchor Right = Point(1, 0.5f);
    public static readonly Anchor BottomLeft = Point(0, 0);
    public static readonly Anchor Bottom = Point(0.5f, 0);
    public static readonly Anchor BottomRight = Point(1, 0);

    /// <summary>As large as the parent; a size added to it makes the rectangle stick out.</summary>
    public static readonly Anchor Fill = new(Vector2.Zero, Vector2.One, new Vector2(0.5f));
    public static readonly Anchor FillTop = new(new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));
    public static readonly Anchor FillBottom = new(Vector2.Zero, new Vector2(1, 0), new Vector2(0.5f, 0));
    public static readonly Anchor FillLeft = new(Vector2.Zero, new Vector2(0, 1), new Vector2(0, 0.5f));

    static Anchor Point(float x, float y) => new(new Vector2(x, y), new Vector2(x, y), new Vector2(x, y));

    /// <summary>The same place in the parent, held at another point of the rectangle.</summary>
    public Anchor By(float pivotX, float pivotY) => this with { Pivot = new Vector2(pivotX, pivotY) };
}
