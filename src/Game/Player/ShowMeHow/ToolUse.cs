using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Sand;

namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>Finds the things on which the hero can work with a tool now.</summary>
static class ToolUse
{
    public static void Find(EquipmentItem tool, CharacterInventory? hero, List<Place> found)
    {
        foreach (var thing in World.actualWorld?.extractableResources ?? [])
            if (thing != null && SearchTarget.IsMadeFor(tool, thing) && Sources.CanStrike(thing, hero))
                found.Add(thing.Spot);
        foreach (var one in ResourceFinder.AllFinders)
            if (one.sceneObject.IsActive && one.isWorkFor?.Invoke(tool) == true && one.FindSpot() is { } spot)
                found.Add(spot);
        var vacuum = DiNodeExternal.Get<PlayerRoot>()?.GetInChildren<Player_DiggingSand>();
        if (vacuum?.HasFreeSpace() != true || tool != vacuum.requiredTool && tool != vacuum.requiredRewardTool)
            return;
        foreach (var sand in World.actualWorld?.All<SandPlaneGameplay>() ?? [])
            if (sand != null && sand.AttachedZoneGameplay is not { IsOpen: false }
                && vacuum.SandPlaneValidationCallback(sand.Get<SandPlane>()!)
                && sand.FindPlace(vacuum.transform.Position) is { } place)
                found.Add(place);
    }
}
