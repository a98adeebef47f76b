namespace Dunefall.Game.Quests.Hints;

/// <summary>A condition with a place to which the hero can be led.</summary>
public interface IConditionPlace
{
    /// <summary>Returns the place to go to from the hero's position, or null while there is nothing to do
    /// anywhere.</summary>
    Vector3? FindPlace(Vector3 hero);

    /// <summary>True if the hero carries everything that is needed at the place. If not, the line only leads him until
    /// he has seen the place once.</summary>
    bool IsPrepared => true;

    /// <summary>True if the hero has to stand exactly at the place, such as behind a pump, and being near isn't
    /// enough.</summary>
    bool IsSpot => false;

    /// <summary>Tells whether the hero can already begin at a point on his way to the place, such as at the edge of a
    /// sand field. The line ends at the first such point. Null if he has to go all the way.</summary>
    Predicate<Vector3>? CanBeginAt => null;
}
