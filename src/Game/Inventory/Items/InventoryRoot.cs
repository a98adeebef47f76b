using System.Diagnostics.CodeAnalysis;
using System.Linq;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;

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

    protected override void OnEnable()
    {
        foreach (var (key, count) in elements.CountBy(static one => one.name))
            if (count > 1)
                Log.Error($"{count} items share the key \"{key}\", so saved games mix them up: "
                    + "give each a key of its own", this);
    }

    public int GetLength() => elements.Count;
    public InventoryElement GetElement(int index) => elements[index];

    public void Sort() => elements = [.. elements.OrderBy(static one => one.name, StringComparer.Ordinal)];
    public void RemoveDublicated() => elements = [.. elements.Distinct()];
    public void RemoveNull() => elements.RemoveAll(static one => one == null);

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
