using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.Sand;

namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>Finds the places where the hero can get an item now.</summary>
public static class Sources
{
    /// <summary>Most products that are made one out of the other, such as glass and then lanterns. The limit ends a
    /// circle in the recipes, which tables can change.</summary>
    const int LongestChain = 4;

    /// <summary>Pieces on a pile for which the hero goes across the village, even if he needs more.</summary>
    const int WorthTheWay = 6;

    /// <summary>Adds the places where an item breaks off or waits on a pile. If there are none, and it needn't be
    /// ready, adds those where it is made, or where the hero gets what is missing there for
    /// <paramref name="count"/> pieces. If there is nothing else, adds single pieces on the ground, a handful on a pile
    /// and chests. A chest near the hero counts in any case.</summary>
    public static void Find(InventoryElement item, List<Place> found, int count = 1, bool isReady = false) =>
        Find(item, found, DiNodeExternal.TryGet(out CharacterInventory? hero) ? hero : null, count,
            isReady ? 0 : LongestChain);

    /// <summary>Returns whether the hero can strike a thing, and gets something for it.</summary>
    internal static bool CanStrike(ExtractableResource thing, CharacterInventory? hero) =>
        thing is { IsDestructed: false, IsLockExtracion: false, IsCantBreak: false, sceneObject.IsActive: true }
            && thing.Get<ResourceDrops>() is not { totalDropCount: 0, useResourcesFromConfig: false }
            && (hero is null || SearchTarget.CanBreak(hero, thing))
            && Player_FindResources.IsFreeGameplayZone(thing.transform.Position);

    static void Find(InventoryElement item, List<Place> found, CharacterInventory? hero, int count, int chain)
    {
        int before = found.Count;
        foreach (var thing in World.actualWorld?.extractableResources ?? [])
            if (thing != null && thing.element == item && CanStrike(thing, hero))
                found.Add(thing.Spot);
        foreach (var one in ResourceFinder.AllFinders)
            if (HoldsMuch(one) && Holds(one))
                AddSpot(one, found);
        if (chain > 0)
            FindMakers(item, found, hero, count, chain, isReady: found.Count > before);
        bool isNothingElse = found.Count == before && chain > 0;
        foreach (var one in ResourceFinder.AllFinders)
            if ((isNothingElse || one.isChest && IsNear(one)) && !HoldsMuch(one) && Holds(one))
                AddSpot(one, found);
        if (!isNothingElse)
            return;
        foreach (var piece in World.actualWorld?.All<PickUpResource>() ?? [])
            if (piece != null && piece.resourceType == item && IsLying(piece)
                && Player_FindResources.IsFreeGameplayZone(piece.transform.Position))
                found.Add(new(piece.transform) { IsExact = true });
        if (found.Count == before)
            FindSand(item, found);

        bool HoldsMuch(ResourceFinder one) => one.StockOf(item) >= Math.Min(count, WorthTheWay);
        bool Holds(ResourceFinder one) => one.sceneObject.IsActive
            && (one.StockOf(item) > 0 || one.isChest && one.mineResources.Contains(item))
            && (one.Resource is not { } chest || CanStrike(chest, hero));
        bool IsNear(Component one) => hero is not null
            && Vector3.Distance(one.transform.Position, hero.transform.Position) < LineDistances.Far;
    }

    /// <summary>Adds the sand that hides an item. The line ends at its edge, because the player should search for the
    /// item himself. While he has to empty the vacuum's bag, it leads nowhere.</summary>
    static void FindSand(InventoryElement item, List<Place> found)
    {
        var vacuum = DiNodeExternal.Get<PlayerRoot>()?.GetInChildren<Player_DiggingSand>();
        if (vacuum is not { IsWorthEmptying: false })
            return;
        foreach (var piece in World.actualWorld?.All<PickUpResource>() ?? [])
            if (piece != null && piece.resourceType == item && piece.sceneObject.IsActive
                && SandPlaneGameplay.Over(piece.transform.Position) is { } sand
                && sand.AttachedZoneGameplay is not { IsOpen: false }
                && vacuum.SandPlaneValidationCallback(sand.Get<SandPlane>()!)
                && sand.FindPlace(vacuum.transform.Position) is { } place)
                found.Add(place with { Thing = piece.transform });
    }

    /// <summary>Returns whether the hero sees and can pick up a piece that belongs to no place with a
    /// <see cref="ResourceFinder"/> of its own.</summary>
    internal static bool IsLying(PickUpResource piece) =>
        piece is { sceneObject.IsActive: true, IsFree: true } && piece.Get<IPiled>() is not { IsCollectable: false }
            && piece.GetInParents<ResourceFinder>() is null && SandPlaneGameplay.Over(piece.transform.Position) is null;

    /// <summary>Adds the places where the hero gets all that is missing, so that he walks to the maker only once. If
    /// there is no more to get, or nothing is missing, adds the maker. If some pieces of the item are ready elsewhere,
    /// only a maker for which he is already on his way counts. Otherwise, he would turn back whenever a pile has
    /// grown.</summary>
    static void FindMakers(InventoryElement item, List<Place> found, CharacterInventory? hero, int count, int chain,
        bool isReady)
    {
        foreach (var one in ResourceFinder.AllFinders)
        {
            if (one is not { isChest: false, sceneObject.IsActive: true } || !one.mineResources.Contains(item)
                || isReady && !(DiNodeExternal.TryGet(out Guide? guide) && guide.IsOnWayFor(one.transform)))
                continue;
            int first = found.Count;
            if (one.maker is { } maker && hero?.Collection is { } bag
                && maker.FindMissing(item, count, bag) is { } missing)
            {
                int needed = maker.CountIngredient(missing, item, count) - bag.GetAmount(missing);
                Find(missing, found, hero, needed, chain - 1);
                for (int i = first; i < found.Count; i++)
                    found[i] = found[i] with { Machine = one.transform };
                if (found.Count > first || maker.FindMissing(item, 1, bag) is not null)
                    continue;
            }
            AddSpot(one, found, isToWait: one.maker?.CountComing(item) >= count);
        }
    }

    static void AddSpot(ResourceFinder one, List<Place> found, bool isToWait = false)
    {
        if (one.FindSpot() is { } place && Player_FindResources.IsFreeGameplayZone(place.Spot))
            found.Add(place with { Thing = one.transform, IsToWait = isToWait });
    }
}
