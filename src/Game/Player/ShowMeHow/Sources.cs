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

    /// <summary>Number of pieces that are more than a handful, so that the hero needn't go on at once even if he lacks
    /// more.</summary>
    const int Many = 6;

    static readonly List<PickUpResource> lying = [];
    static readonly List<PickUpResource> heap = [];

    /// <summary>Adds the places where an item breaks off, lies or waits on a pile, and those where it is made, or where
    /// the hero gets what is missing there for <paramref name="count"/> pieces. Without a number, he wants as many as he
    /// can get, but has only one made.</summary>
    public static void Find(InventoryElement item, List<Place> found, int? count = null) =>
        Find(item, found, DiNodeExternal.TryGet(out CharacterInventory? hero) ? hero : null, count, LongestChain);

    /// <summary>Returns whether the hero can strike a thing, and gets something for it.</summary>
    internal static bool CanStrike(ExtractableResource thing, CharacterInventory? hero) =>
        thing is { IsDestructed: false, IsLockExtracion: false, IsCantBreak: false, sceneObject.IsActive: true }
            && thing.Get<ResourceDrops>() is not { totalDropCount: 0, useResourcesFromConfig: false }
            && (hero is null || SearchTarget.CanBreak(hero, thing))
            && Player_FindResources.IsFreeGameplayZone(thing.transform.Position);

    static void Find(InventoryElement item, List<Place> found, CharacterInventory? hero, int? count, int chain)
    {
        int before = found.Count;
        int enough = Math.Min(count ?? Many, Many);
        foreach (var thing in World.actualWorld?.extractableResources ?? [])
            if (thing != null && thing.element == item && CanStrike(thing, hero))
                found.Add(thing.Spot);
        foreach (var one in ResourceFinder.AllFinders)
            if (one.sceneObject.IsActive && (one.StockOf(item) > 0 || one.isChest && one.mineResources.Contains(item))
                && (one.Resource is not { } chest || CanStrike(chest, hero)))
                AddSpot(one, found, ExtraFor(one.StockOf(item)));
        lying.Clear();
        foreach (var piece in PickUpResource.All)
            if (piece.resourceType == item && IsLying(piece)
                && Player_FindResources.IsFreeGameplayZone(piece.transform.Position))
                lying.Add(piece);
        while (lying.Count > 0)
        {
            float extra = ExtraFor(TakeHeap());
            foreach (var piece in heap)
                found.Add(new(piece.transform) { IsExact = true, IsPiece = true, Extra = extra });
            heap.Clear();
        }
        if (chain > 0)
            FindMakers(item, found, hero, count ?? 1, chain);
        if (found.Count == before)
            FindSand(item, found);

        float ExtraFor(int amount) => amount < enough ? LineDistances.GoingOn : 0;
    }

    /// <summary>Moves all pieces that lie together with the last one of <see cref="lying"/> to <see cref="heap"/>.
    /// Returns how much the hero gets for them.</summary>
    static int TakeHeap()
    {
        heap.Add(lying[^1]);
        lying.RemoveAt(lying.Count - 1);
        int amount = 0;
        for (int i = 0; i < heap.Count; i++)
        {
            amount += heap[i].resourceAmount;
            for (int j = lying.Count - 1; j >= 0; j--)
                if (Vector3.Distance(heap[i].transform.Position, lying[j].transform.Position) < LineDistances.Heap)
                {
                    heap.Add(lying[j]);
                    lying.RemoveAt(j);
                }
        }
        return amount;
    }

    /// <summary>Adds the sand that hides an item. The line ends at its edge on the way to the item, because the player
    /// should search the rest himself. While he has to empty the vacuum's bag, it leads nowhere.</summary>
    static void FindSand(InventoryElement item, List<Place> found)
    {
        var vacuum = DiNodeExternal.Get<PlayerRoot>()?.GetInChildren<Player_DiggingSand>();
        if (vacuum is not { IsWorthEmptying: false })
            return;
        foreach (var piece in PickUpResource.All)
            if (piece.resourceType == item
                && SandPlaneGameplay.Over(piece.transform.Position) is { } sand
                && sand.AttachedZoneGameplay is not { IsOpen: false }
                && vacuum.SandPlaneValidationCallback(sand.Get<SandPlane>()!)
                && sand.FindPlace(piece.transform.Position) is { } place)
                found.Add(place with { Thing = piece.transform });
    }

    /// <summary>Returns whether the hero sees and can pick up a piece that belongs to no place with a
    /// <see cref="ResourceFinder"/> of its own.</summary>
    internal static bool IsLying(PickUpResource piece) =>
        piece is { sceneObject.IsActive: true, IsFree: true } && piece.Get<IPiled>() is not { IsCollectable: false }
            && piece.GetInParents<ResourceFinder>() is null && SandPlaneGameplay.Over(piece.transform.Position) is null;

    /// <summary>Adds the makers that are at work, and those that can make more. If the hero has to bring something for
    /// that, adds the places where he gets all of it, so that he walks to the maker only once.</summary>
    static void FindMakers(InventoryElement item, List<Place> found, CharacterInventory? hero, int count, int chain)
    {
        foreach (var one in ResourceFinder.AllFinders)
        {
            if (one is not { isChest: false, sceneObject.IsActive: true } || !one.mineResources.Contains(item))
                continue;
            if (one.maker is not { } maker)
            {
                AddSpot(one, found, LineDistances.Waiting);
                continue;
            }
            if (maker.SecondsToWait(item, Math.Min(count, Many)) is > 0 and var seconds)
                AddSpot(one, found, seconds * LineDistances.PerSecond);
            if (maker.CountComing(item) >= count)
                continue;
            int first = found.Count;
            if (hero?.Collection is { } bag && maker.FindMissing(item, count, bag) is { } missing)
            {
                int needed = maker.CountIngredient(missing, item, count) - bag.GetAmount(missing);
                Find(missing, found, hero, needed, chain - 1);
                for (int i = first; i < found.Count; i++)
                {
                    float extra = found[i].Extra + LineDistances.Fetching;
                    found[i] = found[i] with { Machine = one.transform, Extra = extra };
                }
                if (found.Count > first || maker.FindMissing(item, 1, bag) is not null)
                    continue;
            }
            AddSpot(one, found, LineDistances.HandingIn);
        }
    }

    static void AddSpot(ResourceFinder one, List<Place> found, float extra)
    {
        if (one.FindSpot() is { } place && Player_FindResources.IsFreeGameplayZone(place.Spot))
            found.Add(place with { Thing = one.transform, Extra = extra });
    }
}
