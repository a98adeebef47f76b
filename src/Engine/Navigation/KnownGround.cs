using System.Linq;

namespace Dunefall.Engine.Navigation;

/// <summary>Remembers surveyed ground together with everything that influenced it. When the same place is surveyed
/// again, only the parts around changed things have to be looked at.</summary>
static class KnownGround
{
    /// <summary>Number of grounds to remember. This is enough for the village at its beginning and at its end, the map,
    /// and one journey.</summary>
    const int Most = 4;

    static readonly List<(Bounds box, Dictionary<UInt128, Bounds> things, NavigationGrid grid)> all = [];

    /// <summary>Returns the known ground in the same box that differs least from the given things, or null if there is
    /// none. <paramref name="changes"/> are the boxes around everything that differs.</summary>
    public static NavigationGrid? Find(Bounds box, Dictionary<UInt128, Bounds> things, out List<Bounds> changes)
    {
        NavigationGrid? nearest = null;
        changes = [];
        float least = float.PositiveInfinity;
        foreach (var known in all.Where(one => one.box == box))
        {
            var differences = Missing(known.things, things).Concat(Missing(things, known.things)).ToList();
            float area = differences.Sum(static one => one.Size.X * one.Size.Z);
            if (nearest is null || area < least)
            {
                nearest = known.grid;
                changes = differences;
                least = area;
            }
        }
        return nearest;
    }

    public static void Keep(Bounds box, Dictionary<UInt128, Bounds> things, NavigationGrid grid)
    {
        if (all.Count == Most)
            all.RemoveAt(0);
        all.Add((box, things, grid));
    }

    public static void Forget() => all.Clear();

    static IEnumerable<Bounds> Missing(Dictionary<UInt128, Bounds> things, Dictionary<UInt128, Bounds> among) =>
        from one in things where !among.ContainsKey(one.Key) select one.Value;
}
