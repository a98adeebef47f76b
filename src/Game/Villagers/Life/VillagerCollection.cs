using System.Collections;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Villagers.Life;

/// <summary>All villagers who live in the scene.</summary>
public sealed class VillagerCollection : IService, IEnumerable<VillagerRoot>
{
    readonly List<VillagerRoot> villagers = [];

    public event Action<int>? OnCountChanged;

    public int TotalCount => villagers.Count;
    public VillagerRoot this[int index] => villagers[index];

    public void Add(VillagerRoot villager)
    {
        if (villagers.Contains(villager))
            return;
        villagers.Add(villager);
        OnCountChanged?.Invoke(TotalCount);
    }

    public void Remove(VillagerRoot villager)
    {
        if (villagers.Remove(villager))
            OnCountChanged?.Invoke(TotalCount);
    }

    public List<VillagerRoot>.Enumerator GetEnumerator() => villagers.GetEnumerator();
    IEnumerator<VillagerRoot> IEnumerable<VillagerRoot>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
