namespace Dunefall.Engine.Interface;

/// <summary>How a rectangle is held in its parent. <c>Min</c> and <c>Max</c> are the corners that it follows,
/// from (0, 0) at the parent's lower left to (1, 1) at its upper right. <c>Pivot</c> is the point of the
/// rectangle itself that is held there.</summary>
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

    /// <summary>Fills the parent. A size added to this anchor makes the rectangle larger than the parent.</summary>
    public static readonly Anchor Fill = new(Vector2.Zero, Vector2.One, new Vector2(0.5f));
    public static readonly Anchor FillTop = new(new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));
    public static readonly Anchor FillBottom = new(Vector2.Zero, new Vector2(1, 0), new Vector2(0.5f, 0));
    public static readonly Anchor FillLeft = new(Vector2.Zero, new Vector2(0, 1), new Vector2(0, 0.5f));

    static Anchor Point(float x, float y) => new(new Vector2(x, y), new Vector2(x, y), new Vector2(x, y));

    /// <summary>Returns the same place in the parent, held at another point of the rectangle.</summary>
    public Anchor By(float pivotX, float pivotY) => this with { Pivot = new Vector2(pivotX, pivotY) };
}
