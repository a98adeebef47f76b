namespace Dunefall.Engine.Interface;

/// <summary>A rectangle along the axes, given by its lower left corner and its size. y points up.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(X + Width, Y + Height);
    public Vector2 Size => new(Width, Height);
    public Vector2 Centre => new(X + Width / 2, Y + Height / 2);

    public bool Contains(Vector2 point) =>
        point.X >= X && point.Y >= Y && point.X <= X + Width && point.Y <= Y + Height;

    public bool Meets(Rect other) => Vector2.Max(Min, other.Min) is var low && Vector2.Min(Max, other.Max) is var high
        && low.X < high.X && low.Y < high.Y;

    /// <summary>Returns the point at this part of the width and height, from (0, 0) at the lower left
    /// to (1, 1) at the upper right.</summary>
    public Vector2 At(Vector2 share) => new(X + Width * share.X, Y + Height * share.Y);
}
