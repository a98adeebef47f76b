using System.Linq;

namespace Dunefall.Game.Core.Collections;

/// <summary>Adds to collections: a call for each element, picking at random and shuffling.</summary>
public static class CollectionsExtensions
{
    public static void AddRange<T>(this ICollection<T> target, IEnumerable<T> source)
    {
        ArgumentNullException.ThrowIfNull(target);
        ArgumentNullException.ThrowIfNull(source);
        foreach (var item in source)
            target.Add(item);
    }

    public static void ForEach<T>(this IEnumerable<T> sequence, Action<T> action)
    {
        foreach (var item in sequence)
            action(item);
    }

    public static bool In<T>(this T item, params T[] items)
    {
        ArgumentNullException.ThrowIfNull(items);
        return items.Contains(item);
    }

    /// <summary>Returns the position of the first equal element, or −1 if there is none.</summary>
    public static int IndexOf<T>(this IEnumerable<T> sequence, T searchItem)
    {
        int place = 0;
        foreach (var item in sequence)
        {
            if (EqualityComparer<T>.Default.Equals(item, searchItem))
                return place;
            place++;
        }
        return -1;
    }

    /// <summary>Returns null (or 0) if the collection is empty or missing.</summary>
    public static T? PickRandom<T>(this IEnumerable<T>? sequence)
    {
        int count = sequence?.Count() ?? 0;
        return count == 0 ? default : sequence!.ElementAt(GameRandom.Range(0, count));
    }

    /// <summary>Shuffles the list itself. If <paramref name="isShared"/> is true, each step draws from the game's
    /// common random numbers; otherwise only one number is drawn from them, as the seed of a generator for this
    /// shuffle.</summary>
    public static List<T> Shuffle<T>(this List<T> list, bool isShared)
    {
        Mix(list, Chance(isShared));
        return list;
    }

    public static T[] Shuffle<T>(this T[] array, bool isShared)
    {
        Mix(array, Chance(isShared));
        return array;
    }

    /// <summary>Shuffles the list itself. The same seed always leads to the same order.</summary>
    public static List<T> Shuffle<T>(this List<T> list, int seed)
    {
        Mix(list, new Random(seed).Next);
        return list;
    }

    public static List<T> ShuffleCopy<T>(this IReadOnlyList<T> list, bool isShared) =>
        new List<T>(list).Shuffle(isShared);

    static Func<int, int> Chance(bool isShared) =>
        isShared ? static below => GameRandom.Range(0, below) : new Random(GameRandom.NextSeed()).Next;

    static void Mix<T>(IList<T> list, Func<int, int> below)
    {
        for (int n = list.Count; n > 1;)
        {
            int k = below(n--);
            (list[k], list[n]) = (list[n], list[k]);
        }
    }
}
