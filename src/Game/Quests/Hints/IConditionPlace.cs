using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Quests.Hints;

/// <summary>A condition with a place to which the hero can be led.</summary>
public interface IConditionPlace
{
    /// <summary>The place where the hero can do something for the goal now; null if there is none.</summary>
    Place? Place => null;

    /// <summary>Adds all places where the hero can do something for the goal now. Only a goal with several places has
    /// its own list.</summary>
    void FindPlaces(List<Place> found)
    {
        if (Place is { } one)
            found.Add(one);
    }
}
