using Dunefall.Game.Core.Levels;
using Dunefall.Game.Production.Fields;
using Dunefall.Game.Production.Food;
using Dunefall.Game.Production.Trade;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Content.Villagers;

/// Where villagers are served, as soon as it stands.
static class Village
{
    public static WaterCollector? Basin => First<WaterCollector>(static one => one.IsWork);
    public static Kitchen? Kitchen => First<Kitchen>(static one => one.IsBuild);
    public static Shop? Shop => First<Shop>(static one => one.building.CountBuild > 0);

    /// To which everybody is called, if there is one just now.
    public static Gathering? Gathering => First<Gathering>(static one => one.IsOn);

    /// Where the farmer's corn is kept, while there is room.
    public static FarmCabin? Cabin => First<FarmCabin>(static one => one.Get<Building>() is { CountBuild: > 0 } && one.cargo.HasEmptySlot());

    static T? First<T>(System.Predicate<T> fits) where T : class
    {
        foreach (var one in World.actualWorld?.All<T>() ?? [])
            if (fits(one))
                return one;
        return null;
    }
}
