using Dunefall.Content.Villagers;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Player.View;

namespace Dunefall.Content.Home;

/// <summary>Those who come over the road, in the step that brings them: <c>Show("Wren")</c>. Friends come together. Whoever has come once
/// is there before the houses look for the people who live in them.</summary>
static class Travellers
{
    public static SceneObject Compose()
    {
        var keys = new TemplateSaveKeysContainer();
        SceneObject nils = Waiting(Villager.Nils, 12.7f, 35.4f), sol = Waiting(Villager.Sol, 11.3f, 35.4f), gus = Waiting(Villager.Gus, 11.4f, 34.8f);
        return new SceneObject("Travellers")
        {
            new SceneObjectActiveStateSave_ForceLoad(), keys,
            Waiting(Villager.Wren, 12, 34.8f),
            Waiting(Villager.Hugo, 11.4f, 34.8f, nils), nils,
            Waiting(Villager.Edda, 12.6f, 34.8f, sol), sol,
            Waiting(Villager.Pip, 12.6f, 35.4f, gus), gus,
        };

        SceneObject Waiting(Villager who, float x, float z, params SceneObject[] friends)
        {
            var (person, hasCome) = (who.Coming(x, z), new SceneObjectActiveStateSave());
            person.Add(hasCome, new SetActiveOnEnable { targets = friends });
            person.SetActive(false);
            keys.keys.Add(hasCome, who.name + " Has Come");
            return person;
        }
    }
}
