using System.Collections.Generic;
using System.Linq;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Testing;

/// <summary>What a save holds: things, and levels of whatever can be built in that scene.</summary>
sealed record Promise(string Scene, string? Things, Dictionary<string, int> Bag, Dictionary<string, int> Levels)
{
    public static Promise Now => new(SceneManager.Active.Name, Belongings, FindBag(), FindLevels(alsoHidden: false));

    /// <summary>What the player carries for good, what he has won and not picked up yet, and what falls from a thing
    /// that he has just paid for. Nobody is seen on the map.</summary>
    public static string? Belongings =>
        DiNodeExternal.TryGet(out CharacterInventory? bag) ? string.Join(", ", Slots(bag)
        .Select(static slot => (slot.element.name, slot.amount))
        .Concat(SceneManager.FindAll<PickUpResource>().Where(static one => one.IsLoot)
            .Select(static one => (one.resourceType.name, one.resourceAmount)))
        .Concat(SceneManager.FindAll<UpgradePanel>().Where(static panel => panel.IsProcessUpdate)
            .SelectMany(static panel => panel.CurrentLevelInfo!.info.actions.OfType<DropItems>())
                .SelectMany(static gift => gift.drops)
            .Select(static drop => (drop.item.name, drop.count)))
        .GroupBy(static one => one.name, static one => one.Item2).Select(static kind => $"{kind.Sum()} {kind.Key}")
            .Order()) : null;

    /// <summary>What stands lower than it was in the scene that it tells of; in another one, what the player carried
    /// there and has no more.</summary>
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

    static Dictionary<string, int> FindBag() =>
        DiNodeExternal.TryGet(out CharacterInventory? bag) ? Slots(bag).GroupBy(static slot => slot.element.name)
            .ToDictionary(
            static one => one.Key,
            static one => one.Sum(static slot => slot.amount)) : [];

    static Dictionary<string, int> FindLevels(bool alsoHidden) =>
        SceneManager.FindAll<UpgradePanel>(includeInactive: alsoHidden).GroupBy(static panel => panel.sceneObject.Path)
            .ToDictionary(
            static one => one.Key,
            static one => one.Max(static panel => panel.CurrentLevel));
}
