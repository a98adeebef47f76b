namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>A thing that knows when the hero can act on it.</summary>
public interface IReach
{
    /// <summary>Returns whether the hero can act on the thing from a point on his way.</summary>
    bool CanActFrom(Vector3 point);

    /// <summary>Whether the hero is at work on the thing now, which he may do from a little farther away.</summary>
    bool IsInUse => false;

    /// <summary>Whether the way ends at the first point from which he can act. Otherwise, it leads on to the spot, and
    /// <see cref="CanActFrom"/> is only asked for where he stands.</summary>
    bool EndsWay => true;
}
