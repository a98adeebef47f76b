using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Production;
using Dunefall.Game.Production.Fields;

namespace Dunefall.Game.Quests.Hints;

/// <summary>Finds where the hero gets the things that a step asks for.</summary>
static class Supply
{
    /// <summary>Returns the nearest source of what the hero still has to bring to a pile. Returns null if he carries
    /// enough, or if he carries some and no source is ready: then he should first deliver what he has.</summary>
    public static Vector3? FindSource(ResourcesCargo pile, int missing, Vector3 hero) =>
        pile is { playerCanAddResources: true, cargoResourceType: { } item }
            && Carried(item) < Math.Min(missing, pile.GetFreeSlotsCount())
            ? FindNearest(item, hero, isReady: Carried(item) > 0)
            : null;

    public static int Carried(CommonItem item) =>
        DiNodeExternal.Get<CharacterInventory>()?.Collection.GetAmount(item) ?? 0;

    /// <summary>Keeps an item in the list on the screen while a step asks for it, even if the hero has none.</summary>
    public static void KeepInSight(CommonItem? item)
    {
        if (DiNodeExternal.TryGet(out UIResourceListSorting? list))
            list.Wanted = item;
    }

    /// <summary>Returns the nearest place to get an item: something to strike, a pile that holds it, or a piece on the
    /// ground. If there is none, returns the nearest plant that still grows, unless it must be ready.</summary>
    public static Vector3? FindNearest(InventoryElement item, Vector3 hero, bool isReady = false)
    {
        Vector3? nearest = null;
        Vector3? growing = null;
        if (World.actualWorld is not { } world)
            return null;
        foreach (var thing in world.extractableResources)
        {
            if (thing == null || thing.element != item
                || thing is not { IsDestructed: false, sceneObject.IsActive: true })
                continue;
            if (!thing.IsLockExtracion)
                Consider(thing, ref nearest);
            else if (thing.GetInParents<PlantCell>() is not null)
                Consider(thing, ref growing);
        }
        foreach (var pile in world.All<ResourcesCargo>())
            if (pile != null && pile.cargoResourceType == item
                && pile is { collectableResources: true, count: > 0, sceneObject.IsActive: true })
                Consider(pile, ref nearest);
        foreach (var piece in world.All<PickUpResource>())
            if (piece != null && piece.resourceType == item && piece.sceneObject.IsActive
                && piece.Get<ResourceCargoObject>() is null)
                Consider(piece, ref nearest);
        return nearest ?? (isReady ? null : growing);

        void Consider(Component one, ref Vector3? found)
        {
            if (found is not { } other
                || Vector3.DistanceSquared(one.transform.Position, hero) < Vector3.DistanceSquared(other, hero))
                found = one.transform.Position;
        }
    }
}
