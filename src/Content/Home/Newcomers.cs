using Dunefall.Game.Core.Saving;

namespace Dunefall.Content.Home;

/// <summary>Villagers and things that the story brings into the village later. Once they have come, they are there from
/// the start of every later game.</summary>
static class Newcomers
{
    public static SceneObject Compose(string name, Vector3 at, params SceneObject[] all)
    {
        var keys = new TemplateSaveKeysContainer();
        foreach (var one in all)
        {
            var hasCome = new SceneObjectActiveStateSave();
            one.Add(hasCome);
            one.SetActive(false);
            keys.keys.Add(hasCome, one.name + " Has Come");
        }
        var place = new SceneObject(name, at: at) { new SceneObjectActiveStateSave_ForceLoad(), keys };
        place.Add(all);
        return place;
    }
}
