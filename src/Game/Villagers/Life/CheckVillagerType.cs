using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Upgrades.Locks;
using Dunefall.Game.Villagers.Homes;

namespace Dunefall.Game.Villagers.Life;

/// <summary>A lock that opens when a villager with a certain trade has come to the village.</summary>
public sealed class CheckVillagerType(SMHType villagerType, string villagerLocalizationKey = "") : Lock
{
    VillageManager? village;
    CustomSMHService? trades;

    public override string nameCondition => trades?.GetInfo(villagerType).type.ToString() ?? "";
    public override string localizationKey => villagerLocalizationKey;
    public override string stringValue => nameCondition;
    public override Sprite? icon => trades?.GetInfo(villagerType).icon;
    public override SMHType customSMH { get => villagerType; set => villagerType = value; }

    public override void Init()
    {
        village = DiNodeExternal.Get<VillageManager>();
        trades = DiNodeExternal.Get<CustomSMHService>();
    }

    protected override ConditionJson Written =>
        new() { conditionType = nameof(CheckVillagerType), type = villagerType.ToString() };

    protected override bool IsMet()
    {
        for (int i = 0; i < village?.ArrivedVillagersCount; i++)
            if (village.ArrivedVillagers[i].GetInChildren<ConditionVillager>(includeInactive: true)
                ?.VillagerType == villagerType)
                return true;
        return false;
    }
}
