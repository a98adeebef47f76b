using System.Linq;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.View;
using Dunefall.Game.Player.Zones;

namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>Answers "where do I get this?": the camera flies to the best place for it, what gives it flashes, and a
/// line on the ground leads there.</summary>
public sealed class Player_FindResources : Component
{
    public enum TypeFindSorting
    {
        Closest = 0,
        MinLevel = 1,
    }

    const float SecondsToLook = 2;
    const float SecondsToFlash = 0.5f;
    const int ShownAtOnce = 4;

    CharacterInventory? inventory;
    InventoryElement? sought;

    /// <summary>The tool whose level limits what is shown.</summary>
    public required EquipmentItem pickaxe;

    protected override void OnCreate()
    {
        inventory = GetInParents<IDiNode>()?.Get<CharacterInventory>();
        inventory?.Collection.OnSlotChanged += EndSearch;
    }

    /// <summary>Flies the camera to the best source of an item. Returns false if there is none or the camera is
    /// busy.</summary>
    public bool FindAndFocusResource(InventoryElement? resourceType,
        TypeFindSorting typeFindSorting = TypeFindSorting.MinLevel,
        bool excludedRestrictedZones = true, SMHType smhType = SMHType.None, bool checkReqLevel = true)
    {
        if (resourceType is null || CameraStaticService.IsBusy
            || !Focus(resourceType, typeFindSorting, excludedRestrictedZones, smhType, checkReqLevel))
            return false;
        Lead(FindPlace(resourceType), resourceType);
        return true;
    }

    /// <summary>Returns where the hero has to go first to get an item: to a missing ingredient if a machine makes the
    /// item, or else to the item's best source. Returns null if he can't get it yet.</summary>
    public Vector3? FindPlace(InventoryElement item)
    {
        var (resource, finder) = FindBest(item, TypeFindSorting.MinLevel, onlyFree: true, checkReqLevel: true);
        var lacking = finder?.maker?.FindMissing(item, inventory!.Collection);
        var place = (lacking is null ? null : NearestTo(finder!, lacking)) ?? resource?.transform ?? finder?.front
            ?? GetCustomSMH(SMHType.None, item)?.focusTarget?.transform ?? FindLying(item, onlyFree: true)?.transform;
        return place?.Position;
    }

    /// <summary>Shows the player where to find a villager of a trade. Returns false if none is known or the camera is
    /// busy.</summary>
    public bool FindAndFocus(SMHType trade)
    {
        if (CameraStaticService.IsBusy || GetCustomSMH(trade, null) is not { } custom)
            return false;
        custom.OnAction(trade, null);
        if (custom.focusTarget is { } target)
            CameraStaticService.ShowTutorCamera(target.transform, SecondsToLook);
        Lead(custom.focusTarget?.transform.Position);
        return true;
    }

    /// <summary>Draws a line on the ground to a place for which the player has asked, unless its quarter is still
    /// closed. The line disappears when the hero has arrived, or when he spends some of the item that he
    /// needed.</summary>
    public void Lead(Vector3? place, InventoryElement? item = null)
    {
        sought = item;
        if (DiNodeExternal.TryGet(out NavmeshArrow? line))
            line.SetTargetAsked(place is { } open && IsFreeGameplayZone(open) ? open : null);
    }

    /// <summary>Returns whether the player can be shown a source of the item.</summary>
    public static bool IsKnown(InventoryElement item) =>
        SearchTarget.Exists(item)
        || ResourceFinder.AllFinders.Exists(one => one.sceneObject.IsActive && one.Offers(item))
        || GetCustomSMH(SMHType.None, item) is not null
        || AllLying(item).Any();

    /// <summary>Level of the hero's pickaxe, counted from 1; 0 if he has none.</summary>
    public int GetLevelPickaxe() => inventory?.Collection.GetSlot(pickaxe, out EquipmentItemSlot? slot) == true
        ? slot!.TierLevel + 1
        : 0;

    public static bool IsFreeGameplayZone(Vector3 point) => ZoneGameplay.FindZone(point) is not { IsOpen: false };

    public static ICustomSMH? GetCustomSMH(SMHType type, InventoryElement? resourceType) =>
        ICustomSMH.AllSmh.Find(one => one.isEnable && one.go.IsActive
            && (one.type.Contains(type) || resourceType is not null && one.items.Contains(resourceType)));

    bool Focus(InventoryElement resourceType, TypeFindSorting typeFindSorting, bool excludedRestrictedZones,
        SMHType smhType, bool checkReqLevel)
    {
        var (resource, finder) = FindBest(resourceType, typeFindSorting, excludedRestrictedZones, checkReqLevel);
        if (resource is not null)
        {
            Flash(resourceType, excludedRestrictedZones);
            CameraStaticService.ShowTutorCamera(resource.transform, SecondsToLook);
            return true;
        }
        if (finder is not null)
        {
            var lacking = finder.maker?.FindMissing(resourceType, inventory!.Collection);
            CameraStaticService.ShowTutorCamera(finder.transform, SecondsToLook,
                next: lacking is null ? null : NearestTo(finder, lacking));
            finder.Resource?.Get<ResourceLook>()!.PlayTutorialAnimation(SecondsToFlash);
            finder.FocusEvent();
            return true;
        }
        if (GetCustomSMH(smhType, resourceType) is { } custom)
        {
            custom.OnAction(smhType, resourceType);
            if (custom.focusTarget is { } target)
                CameraStaticService.ShowTutorCamera(target.transform, SecondsToLook);
            return true;
        }
        if (FindLying(resourceType, onlyFree: excludedRestrictedZones && checkReqLevel) is { } piece)
        {
            CameraStaticService.ShowTutorCamera(piece.transform, SecondsToLook);
            return true;
        }
        // A source that the hero can't use yet is better than nothing.
        return checkReqLevel && Focus(resourceType, typeFindSorting, excludedRestrictedZones, smhType,
            checkReqLevel: false);
    }

    void EndSearch(ChangeArgs change)
    {
        if (change.element == sought && change.delta < 0)
            Lead(null);
    }

    /// <summary>Returns the best thing to strike or the best place that offers the item, whichever is nearer.</summary>
    (ExtractableResource? resource, ResourceFinder? finder) FindBest(
        InventoryElement item, TypeFindSorting sorting, bool onlyFree, bool checkReqLevel)
    {
        var here = transform.Position;
        var resource = BestResource(item, here, sorting, onlyFree, checkReqLevel);
        var finder = BestFinder(item, here, sorting, onlyFree, checkReqLevel);
        bool isNearer = resource is not null && (finder is null || Away(resource, here) <= Away(finder, here));
        return isNearer ? (resource, null) : (null, finder);
    }

    /// <summary>Returns the best thing to strike for an item. With <paramref name="checkReqLevel"/>, the hero's tools
    /// have to be good enough for it.</summary>
    ExtractableResource? BestResource(InventoryElement item, Vector3 from, TypeFindSorting sorting, bool onlyFree,
        bool checkReqLevel)
    {
        var found = SearchTarget.SearchAllClosestMineResource(from, item);
        if (checkReqLevel)
            found.RemoveAll(one => !SearchTarget.CanBreak(inventory!, one)
                || onlyFree && !IsFreeGameplayZone(one.transform.Position));
        return AtHandFirst(found).ThenBy(one => sorting == TypeFindSorting.MinLevel ? one.ReqLvl : 0).FirstOrDefault();
    }

    /// <summary>Returns the source of an item that is nearest to the machine that needs it.</summary>
    Transform? NearestTo(ResourceFinder machine, InventoryElement item)
    {
        var place = machine.transform.Position;
        return BestResource(item, place, TypeFindSorting.Closest, onlyFree: true, checkReqLevel: true)?.transform
            ?? BestFinder(item, place, TypeFindSorting.Closest, onlyFree: true, checkReqLevel: true)?.front;
    }

    /// <summary>Returns the nearest pile that has the item in stock, or else the nearest place where it is
    /// made.</summary>
    ResourceFinder? BestFinder(InventoryElement item, Vector3 from, TypeFindSorting sorting, bool onlyFree,
        bool checkReqLevel)
    {
        int level = GetLevelPickaxe();
        IEnumerable<ResourceFinder> found = ResourceFinder.AllFinders.FindAll(one =>
            one.sceneObject.IsActive && one.Offers(item) && one.Resource is not { IsLockExtracion: true });
        if (checkReqLevel)
        {
            found = found.Where(one => level >= one.ReqLevel);
            if (onlyFree)
                found = found.Where(static one => IsFreeGameplayZone(one.transform.Position));
        }
        return found.OrderByDescending(one => one.StockOf(item) > 0).ThenBy(one => Away(one, from))
            .ThenBy(one => sorting == TypeFindSorting.MinLevel ? one.ReqLevel : 0).FirstOrDefault();
    }

    /// <summary>Finds the nearest piece of the item that the hero can pick up, such as a key under the sand.</summary>
    PickUpResource? FindLying(InventoryElement item, bool onlyFree) =>
        AllLying(item).Where(one => !onlyFree || IsFreeGameplayZone(one.transform.Position))
            .Nearest(transform.Position);

    static IEnumerable<PickUpResource> AllLying(InventoryElement item) =>
        (World.actualWorld?.All<PickUpResource>() ?? []).Where(one => one != null && one.resourceType == item
            && one.sceneObject.IsActive && one.Get<IPiled>() is not { IsCollectable: false });

    void Flash(InventoryElement item, bool onlyFree)
    {
        var found = SearchTarget.SearchAllClosestMineResource(transform.Position, item, GetLevelPickaxe());
        foreach (var one in AtHandFirst(found).Take(ShownAtOnce))
            if (!onlyFree || IsFreeGameplayZone(one.transform.Position))
                one.Get<ResourceLook>()!.PlayTutorialAnimation(SecondsToFlash);
    }

    /// <summary>Sorts resources by how easily the hero gets at them: those in closed quarters come last, and within
    /// each group those under sand.</summary>
    static IOrderedEnumerable<ExtractableResource> AtHandFirst(List<ExtractableResource> found) =>
        found.OrderBy(static one => !IsFreeGameplayZone(one.transform.Position))
            .ThenBy(static one => one.IsLockExtracion);

    static float Away(Component one, Vector3 from) => Vector3.DistanceSquared(one.transform.Position, from);
}
