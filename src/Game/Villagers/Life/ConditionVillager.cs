using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Villagers.Life;

/// <summary>The trade of a villager, which the village needs for some of its buildings.</summary>
public sealed class ConditionVillager : Component
{
    public SMHType villagerType;

    public SMHType VillagerType => villagerType;
}
