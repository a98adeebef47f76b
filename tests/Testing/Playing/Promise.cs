using System.Linq;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Testing;

/// <summary>The things that a saved game promises the player: his belongings, and the level of everything that can be
/// built in the scene. After a restart it shows what was lost.</summary>
sealed record Promise(string Scene, string? Things, Dictionary<string, int> Bag, Dictionary<string, int> Levels)
{
    public static Promise Now => new(SceneManager.Active.Name, Belongings, FindBag(), FindLevels(alsoHidden: false));

    /// <summary>Everything that belongs to the player: what he carries, what he has won and not picked up yet, and what
    /// a thing will drop that he has just paid for. Null on the map, where there is no hero.</summary>
    public static string? Belongings
    {
        get
        {
            if (!DiNodeExternal.TryGet(out CharacterInventory? bag))
                return null;
            var carried = Slots(bag).Select(static slot => (slot.element.name, slot.amount));
            var won = SceneManager.FindAll<PickUpResource>().Where(static piece => piece.IsLoot)
                .Select(static piece => (piece.resourceType.name, amount: piece.resourceAmount));
            var paidFor = SceneManager.FindAll<UpgradePanel>().Where(static panel => panel.IsProcessUpdate)
                .SelectMany(static panel => panel.CurrentLevelInfo!.info.actions.OfType<DropItems>())
                .SelectMany(static gift => gift.drops)
                .Select(static drop => (drop.item.name, amount: drop.count));
            var amounts = carried.Concat(won).Concat(paidFor)
                .GroupBy(static thing => thing.name, static thing => thing.amount)
                .Select(static kind => $"{kind.Sum()} {kind.Key}");
            return string.Join(", ", amounts.Order());
        }
    }

    /// <summary>Returns what was lost. In the promise's own scene, this is everything that has a lower level than
    /// before; in another scene, it is everything that the player carried and no longer has.</summary>
    public IEnumerable<string> FindLost()
    {
        if (SceneManager.Active.Name != Scene)
            return Belongings is null ? [] : Lost(Bag, FindBag());
        return Lost(Levels, FindLevels(alsoHidden: true));
    }

    static IEnumerable<string> Lost(Dictionary<string, int> promised, Dictionary<string, int> found) =>
        from one in promised where found.GetValueOrDefault(one.Key) < one.Value select one.Key;

    static IEnumerable<InventorySlot> Slots(CharacterInventory bag) =>
        bag.Collection.GetSlots().Where(static slot => slot.element.IsSaveable);

    static Dictionary<string, int> FindBag()
    {
        if (!DiNodeExternal.TryGet(out CharacterInventory? bag))
            return [];
        return Slots(bag).GroupBy(static slot => slot.element.name)
            .ToDictionary(static kind => kind.Key, static kind => kind.Sum(static slot => slot.amount));
    }

    static Dictionary<string, int> FindLevels(bool alsoHidden) =>
        SceneManager.FindAll<UpgradePanel>(includeInactive: alsoHidden)
            .GroupBy(static panel => panel.sceneObject.Path)
            .ToDictionary(static place => place.Key, static place => place.Max(static panel => panel.CurrentLevel));
}
