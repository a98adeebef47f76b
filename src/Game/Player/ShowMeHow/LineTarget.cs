namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>Where the line on the ground leads: to a point, or to the first point on the way there for which
/// <paramref name="IsEnd"/> is true.</summary>
public readonly record struct LineTarget(Vector3 Point, Predicate<Vector3>? IsEnd = null)
{
    public static implicit operator LineTarget(Vector3 point) => new(point);
}
