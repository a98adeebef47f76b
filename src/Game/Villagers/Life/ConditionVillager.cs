using Dunefall.Engine.Scenes;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Villagers.Life;

/// <summary>What a villager knows that others don't.</summary>
public sealed class ConditionVillager : Component
{
    public SMHType villagerType;

    public SMHType VillagerType => villagerType;
}
