namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>The player looks for one particular place. His wish ends when nothing is left to do there, such as after he
/// has paid, or when he only had to see the place.</summary>
public sealed class PlaceWish(Func<Place?> find) : IWish
{
    public bool IsFulfilled { get; private set; }

    public void FindPlaces(List<Place> found)
    {
        if (find() is { } place)
            found.Add(place);
        else
            IsFulfilled = true;
    }

    public void OnReached(Place place) => IsFulfilled = place.IsToSee;
}
