using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Upgrades.Locks;
using Dunefall.Game.Villagers.Homes;

namespace Dunefall.Game.Villagers.Life;

/// <summary>A lock that opens when this many villagers have come to the village.</summary>
public sealed class CheckVillagersCount(int count) : Lock
{
    VillageManager? village;

    public override string nameCondition => "Villagers";
    public override float floatValue => count;
    public override Sprite? icon => village?.Icon;

    public override void Init() => village = DiNodeExternal.Get<VillageManager>();

    protected override ConditionJson Written => new() { conditionType = nameof(CheckVillagersCount), value = count };

    protected override bool IsMet() => (village?.ArrivedVillagersCount ?? 0) >= count;
}
