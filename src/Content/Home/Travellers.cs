using Dunefall.Content.Villagers;

namespace Dunefall.Content.Home;

/// <summary>Villagers who arrive by the north road, either with the hero or when a step of the story shows them, as in
/// <c>Arrive("Edda")</c>. Friends arrive together.</summary>
static class Travellers
{
    public static SceneObject Compose() => Newcomers.Compose("Travellers", default,
        [Villager.Wren.Coming(12, 34.8f)], [Villager.Hugo.Coming(11.4f, 34.8f)], [Villager.Nils.Coming(12.7f, 35.4f)],
        [Villager.Edda.Coming(12.6f, 34.8f), Villager.Sol.Coming(11.3f, 35.4f)],
        [Villager.Pip.Coming(12.6f, 35.4f), Villager.Gus.Coming(11.4f, 34.8f)]);
}
