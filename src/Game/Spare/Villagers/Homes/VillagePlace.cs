using Dunefall.Game.Core.Registry;
using Dunefall.Game.Villagers.Homes;

namespace Dunefall.Game.Spare.Villagers.Homes;

/// <summary>Adds room for more villagers while it is switched on.</summary>
public sealed class VillagePlace : Component
{
    VillageManager? village;

    public int places;

    protected override void OnCreate() => village = DiNodeExternal.Get<VillageManager>();
    protected override void OnEnable() => village?.AddAdditionalPlace(places);
    protected override void OnDisable() => village?.AddAdditionalPlace(-places);
}
