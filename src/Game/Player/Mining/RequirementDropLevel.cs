using Dunefall.Engine.Assets;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Player.Mining;

/// <summary>Lists what a resource gives for each tool level that it may need.</summary>
public sealed class RequirementDropLevel : ConfigurationAsset
{
    public readonly record struct Item(CommonItem item, int count);

    public readonly record struct Drop(int level, params Item[] items);

    /// <summary>Entries by tool level. There has to be at least one.</summary>
    public required Drop[] drop;

    /// <summary>Returns the entry for a tool level, or the one for the lowest level if there is none.</summary>
    public Drop GetReqDrop(int level)
    {
        var lowest = drop[0];
        foreach (var one in drop)
        {
            if (one.level == level)
                return one;
            if (one.level < lowest.level)
                lowest = one;
        }
        return lowest;
    }

    public Item[] GetNeededDropList(int level) => GetReqDrop(level).items;

    public List<CommonItem> GetObjects(int level)
    {
        var objects = new List<CommonItem>();
        foreach (var one in GetNeededDropList(level))
            objects.Add(one.item);
        return objects;
    }
}
