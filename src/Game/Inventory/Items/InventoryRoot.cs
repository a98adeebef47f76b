using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Assets;

namespace Dunefall.Game.Inventory.Items;

/// <summary>Lists all items of the game. Items that are missing here can't be saved, priced or given as a
/// reward.</summary>
public sealed class InventoryRoot : ConfigurationAsset
{
    Dictionary<InventoryElement, int>? places;

    public List<InventoryElement> elements = [];

    public bool FindElement(string uniqueKey, [NotNullWhen(true)] out InventoryElement? element)
    {
        element = GetItem(uniqueKey);
        return element is not null;
    }

    public bool FindElement(Predicate<InventoryElement> predicate, [NotNullWhen(true)] out InventoryElement? element)
    {
        element = elements.Find(predicate);
        return element is not null;
    }

    /// <summary>Returns null if there is no item with this name.</summary>
    public InventoryElement? GetItem(string key)
    {
        foreach (var one in elements)
            if (one.name == key)
                return one;
        return null;
    }

    public int GetLength() => elements.Count;
    public InventoryElement GetElement(int index) => elements[index];

    /// <summary>Returns the item's position in the list at the time of the first call, or −1 if the item wasn't in
    /// it.</summary>
    public int GetId(InventoryElement element)
    {
        if (places is null)
        {
            places = [];
            for (int i = 0; i < elements.Count; i++)
                places.TryAdd(elements[i], i);
        }
        return places.GetValueOrDefault(element, -1);
    }
}
