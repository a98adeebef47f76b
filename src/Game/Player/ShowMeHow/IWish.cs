namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>Something to which the hero wants to be led, such as 12 pieces of wood or the goal of a step. The
/// <see cref="Guide"/> chooses the place.</summary>
public interface IWish
{
    bool IsFulfilled { get; }

    /// <summary>Whether the line rests while the wish has no place, such as between two steps of the story. Otherwise,
    /// it serves the next voice.</summary>
    bool IsWaiting => false;

    /// <summary>Number of pieces that are still wanted. The hero follows the wish as long as it changes.</summary>
    int Left => 0;

    /// <summary>Adds every place where the hero can do something for the wish now.</summary>
    void FindPlaces(List<Place> found);

    /// <summary>Called while the hero can act at the place that was chosen.</summary>
    void OnReached(Place place) { }
}
