using Dunefall.Game.Villagers.Homes;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Makes room for more villagers at the beginning or the end of a step. Not used by the village yet.</summary>
public sealed class AddVillagePlace : GameAction
{
    public required VillagePlace place;
    public bool addOnStart;

    public override void OnStartAction(SceneObject owner) => place.Enabled |= addOnStart;
    public override void FireAction() => place.Enabled = true;
}
