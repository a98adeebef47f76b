using Dunefall.Game.Core.Levels;
using Dunefall.Game.Places;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Production.Fields;
using Dunefall.Game.Production.Food;
using Dunefall.Game.Production.Trade;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;
using Dunefall.Game.Villagers.Tasks.Work;

namespace Dunefall.Content.Villagers;

/// <summary>Finds what the villagers need at the moment: buildings that serve them, work and free spots.</summary>
static class Village
{
    public static WaterCollector? Basin => First<WaterCollector>(static one => one.IsWork);
    public static Kitchen? Kitchen => First<Kitchen>(static one => one.IsBuild);
    public static Shop? Shop => First<Shop>(static one => one.building.CountBuild > 0);

    /// <summary>The gathering to which everybody is called, if there is one at the moment.</summary>
    public static Gathering? Gathering => First<Gathering>(static one => one.IsOn);

    /// <summary>The cabin where the farmer stores her corn, if it stands and has room.</summary>
    public static FarmCabin? Cabin =>
        First<FarmCabin>(static one => one.Get<Building>() is { CountBuild: > 0 } && one.cargo.HasEmptySlot());

    public static bool HasRipeCorn
    {
        get
        {
            foreach (var plant in World.actualWorld?.All<ExtractableResource>() ?? [])
                if (plant.resourceType == ResourceType.Corn && plant.sceneObject.IsActive
                    && IsExtractResourceAvailable.Is(plant))
                    return true;
            return false;
        }
    }

    /// <summary>Returns true if nobody has this thought at the moment. Villagers who wait for that don't all show the
    /// same bubble at once.</summary>
    public static bool IsNewThought(EmotionType thought)
    {
        foreach (var one in World.actualWorld?.All<Emotions>() ?? [])
            if (one.IsActiveAndEnabled && one.Emotion == thought)
                return false;
        return true;
    }

    /// <summary>Returns true while a bench makes a tool of this kind for the hero.</summary>
    public static bool IsMaking(BenchType kind)
    {
        foreach (var bench in World.actualWorld?.All<UpgradeBenchEquipment>() ?? [])
            if (bench.benchType == kind && bench.IsProcess)
                return true;
        return false;
    }

    /// <summary>Returns a building site that needs somebody of this trade.</summary>
    public static Footprint? FindSite(SMHType trade)
    {
        foreach (var panel in World.actualWorld?.UpgradePanels ?? [])
            if (panel.IsProcessUpdate)
                foreach (var needed in panel.CurrentLevelInfo!.conditions)
                    if (needed is CheckVillagerType && needed.customSMH == trade)
                        return panel.Get<Footprint>();
        return null;
    }

    /// <summary>Returns true if there is a free spot of this kind that such a person can use.</summary>
    public static bool HasRoom(SmartObjectTag kind, SmartActionActorTag who)
    {
        foreach (var spot in World.actualWorld?.All<SmartActionObject>() ?? [])
            if (spot.tag == kind && spot.IsAvailableAndFiltersPassed(who))
                return true;
        return false;
    }

    static T? First<T>(System.Predicate<T> fits) where T : class
    {
        foreach (var one in World.actualWorld?.All<T>() ?? [])
            if (fits(one))
                return one;
        return null;
    }
}
