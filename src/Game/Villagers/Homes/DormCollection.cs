using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Villagers.Homes;

/// <summary>All houses that have been built.</summary>
public sealed class DormCollection : IService
{
    readonly List<Dorm> collection = [];

    public event Action? OnAnyDormChanged;
    public event Action<int>? OnCountChanged;

    public IReadOnlyList<Dorm> Collection => collection;
    public int TotalCount => collection.Count;

    public void Add(Dorm dorm)
    {
        if (collection.Contains(dorm))
            return;
        collection.Add(dorm);
        OnCountChanged?.Invoke(TotalCount);
    }

    public void Remove(Dorm dorm)
    {
        if (collection.Remove(dorm))
            OnCountChanged?.Invoke(TotalCount);
    }

    public void OnChanged() => OnAnyDormChanged?.Invoke();
}
