namespace Dunefall.Engine.Navigation;

/// <summary>Tells which squares of a grid can be reached from each other on some kinds of ground.</summary>
internal sealed class NavigationRegions(NavigationGrid grid, uint areas)
{
    readonly int[] numbers = new int[grid.Count];
    readonly Stack<int> waiting = [];

    public uint Areas => areas;
    public bool IsStale { get; set; } = true;

    /// <summary>Returns the number of the region that a square belongs to. All squares of a region
    /// can be reached from each other.</summary>
    public int Of(int cell)
    {
        if (IsStale)
            Find();
        return numbers[cell];
    }

    void Find()
    {
        IsStale = false;
        Array.Clear(numbers);
        int region = 0;
        for (int first = 0; first < numbers.Length; first++)
        {
            if (numbers[first] != 0 || !grid.IsFree(first, areas))
                continue;
            numbers[first] = ++region;
            waiting.Push(first);
            while (waiting.TryPop(out int cell))
                for (int i = 0; i < 4; i++)
                {
                    var (x, z) = NavigationGrid.Neighbours[i];
                    if (!grid.CanStep(cell, x, z, areas) || numbers[cell + x + z * grid.Width] != 0)
                        continue;
                    numbers[cell + x + z * grid.Width] = region;
                    waiting.Push(cell + x + z * grid.Width);
                }
        }
    }
}
