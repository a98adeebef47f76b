using Dunefall.Content.Villagers;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Content.Home;

/// Those who come over the road, each in the step that brings him: <c>Show("Wren")</c>. Whoever has come once is there before
/// the houses look for the people who live in them.
static class Travellers
{
    public static SceneObject Compose()
    {
        var keys = new TemplateSaveKeysContainer();
        return new SceneObject("Travellers")
        {
            new SceneObjectActiveStateSave_ForceLoad(), keys,
            Waiting(Villager.Wren, 12, 34.8f),
            Waiting(Villager.Hugo, 11.4f, 34.8f), Waiting(Villager.Nils, 12.7f, 35.4f),
            Waiting(Villager.Edda, 12.6f, 34.8f), Waiting(Villager.Sol, 11.3f, 35.4f),
            Waiting(Villager.Pip, 12.6f, 35.4f), Waiting(Villager.Gus, 11.4f, 34.8f),
        };

        SceneObject Waiting(Villager who, float x, float z)
        {
            var (person, hasCome) = (who.Coming(x, z), new SceneObjectActiveStateSave());
            person.Add(hasCome);
            person.SetActive(false);
            keys.keys.Add(hasCome, who.name + " Has Come");
            return person;
        }
    }
}
