using Dunefall.Game.Core.Saving;

namespace Dunefall.Content.Home;

/// <summary>Villagers and things that the story brings into the village later. Once they have come, they are there from
/// the start of every later game.</summary>
static class Newcomers
{
    /// <summary>Returns the name of the object that is switched on when a newcomer arrives. The newcomer himself is
    /// below it, because a villager is also switched off while he is in his house.</summary>
    public static string ArrivalOf(string newcomer) => newcomer + " Has Come";

    /// <summary>Returns the newcomers at a place. Each of the groups arrives together, under the name of its first
    /// member.</summary>
    public static SceneObject Compose(string name, Vector3 at, params SceneObject[][] groups)
    {
        var keys = new TemplateSaveKeysContainer();
        var place = new SceneObject(name, at: at) { new SceneObjectActiveStateSave_ForceLoad(), keys };
        foreach (var group in groups)
        {
            var hasCome = new SceneObjectActiveStateSave();
            var arrival = new SceneObject(ArrivalOf(group[0].name), active: false) { hasCome, group };
            keys.keys.Add(hasCome, arrival.name);
            place.Add(arrival);
        }
        return place;
    }
}
