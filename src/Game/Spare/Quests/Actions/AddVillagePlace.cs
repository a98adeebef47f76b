using Dunefall.Game.Quests.Actions;
using Dunefall.Game.Spare.Villagers.Homes;

namespace Dunefall.Game.Spare.Quests.Actions;

/// <summary>Makes room for more villagers at the beginning or the end of a step.</summary>
public sealed class AddVillagePlace : GameAction
{
    public required VillagePlace place;
    public bool addOnStart;

    public override void OnStartAction(SceneObject owner) => place.Enabled |= addOnStart;
    public override void FireAction() => place.Enabled = true;
}
