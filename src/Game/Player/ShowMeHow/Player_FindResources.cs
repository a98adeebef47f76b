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

/// <summary>Answers "where do I get this?": the <see cref="Guide"/> leads the hero to the nearest place for it, the
/// camera flies there, and what gives it flashes.</summary>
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

    /// <summary>The tool whose level limits what is shown.</summary>
    public required EquipmentItem pickaxe;

    protected override void OnCreate() => inventory = GetInParents<IDiNode>()?.Get<CharacterInventory>();

    /// <summary>Shows the player where to get an item, and leads him there. Returns false if there is no such place or
    /// the camera is busy. <paramref name="typeFindSorting"/> chooses among sources that he can't use yet.
    /// <paramref name="missing"/> returns how many pieces he still lacks.</summary>
    public bool FindAndFocusResource(InventoryElement? resourceType,
        TypeFindSorting typeFindSorting = TypeFindSorting.MinLevel, SMHType smhType = SMHType.None,
        Func<int>? missing = null)
    {
        if (resourceType is null || !CameraStaticService.CanShow)
            return false;
        if (Ask(new ItemWish(resourceType, inventory, missing)) is { } place)
            Show(place);
        else if (GetCustomSMH(smhType, resourceType) is { } custom)
            return Show(custom, smhType, resourceType);
        // A source that the hero can't use yet is better than nothing.
        else if (FindClosed(resourceType, typeFindSorting) is { } closed)
            Show(closed);
        else
            return false;
        Flash(resourceType);
        return true;
    }

    /// <summary>Returns how many pieces of an item, or how many levels of a tool, the hero still lacks.</summary>
    public int CountMissing(InventoryElement item, int needed) => needed - ItemWish.Owned(item, inventory);

    /// <summary>Shows the player where to find a villager of a trade. Returns false if none is known or the camera is
    /// busy.</summary>
    public bool FindAndFocus(SMHType trade) =>
        CameraStaticService.CanShow && GetCustomSMH(trade, null) is { } custom && Show(custom, trade, null);

    /// <summary>Leads the hero to what the player asks for. Returns the place, even if he can't get there now, or null
    /// if there is none.</summary>
    public static Place? Ask(IWish wish) => DiNodeExternal.TryGet(out Guide? guide) ? guide.Ask(wish) : null;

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

    static bool Show(ICustomSMH custom, SMHType trade, InventoryElement? item)
    {
        custom.OnAction(trade, item);
        if (custom.focusTarget is { } target)
        {
            CameraStaticService.ShowTutorCamera(target.transform, SecondsToLook);
            Ask(new PlaceWish(() => new(target.transform) { IsToSee = true }));
        }
        return true;
    }

    /// <summary>Shows the place to which the line leads, and before it the machine for which the hero goes
    /// there.</summary>
    static void Show(Place place)
    {
        if (place.Machine is { } machine)
            Show(machine, next: place.Thing);
        else if (place.Thing is { } thing)
            Show(thing);
        else
            CameraStaticService.ShowTutorCamera(place.Spot, SecondsToLook);
    }

    static void Show(Transform thing, Transform? next = null)
    {
        CameraStaticService.ShowTutorCamera(thing, SecondsToLook, next: next);
        thing.sceneObject.Get<ResourceLook>()?.PlayTutorialAnimation(SecondsToFlash);
        thing.sceneObject.Get<ResourceFinder>()?.FocusEvent();
    }

    /// <summary>Returns a source of an item that the hero can't reach or use yet.</summary>
    Transform? FindClosed(InventoryElement item, TypeFindSorting sorting) =>
        SearchTarget.SearchAllClosestMineResource(transform.Position, item)
            .OrderBy(static one => one.IsLockExtracion)
            .ThenBy(one => sorting == TypeFindSorting.MinLevel ? one.ReqLvl : 0).FirstOrDefault()?.transform
        ?? ResourceFinder.AllFinders.FindAll(one => one.sceneObject.IsActive && one.Offers(item))
            .Nearest(transform.Position)?.transform
        ?? AllLying(item).Nearest(transform.Position)?.transform;

    /// <summary>Returns all pieces of an item that lie somewhere, even if the hero can't get them yet, such as a key
    /// under the sand or in a box.</summary>
    static IEnumerable<PickUpResource> AllLying(InventoryElement item) =>
        (World.actualWorld?.All<PickUpResource>() ?? []).Where(one => one != null && one.resourceType == item
            && one.sceneObject.IsActive && one.Get<IPiled>() is not { IsCollectable: false });

    /// <summary>Lets the nearest things flash that the hero can strike for an item.</summary>
    void Flash(InventoryElement item)
    {
        var found = SearchTarget.SearchAllClosestMineResource(transform.Position, item, GetLevelPickaxe());
        foreach (var one in found.Where(one => Sources.CanStrike(one, inventory)).Take(ShownAtOnce))
            one.Get<ResourceLook>()!.PlayTutorialAnimation(SecondsToFlash);
    }
}
