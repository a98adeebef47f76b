namespace Dunefall.Game.Core.Collections;

/// <summary>Visits the elements of an array with any number of dimensions. The first index changes fastest.</summary>
public static class ArrayExtensions
{
    /// <summary>Calls the action with the indices of each element. All calls get the same array of indices, so don't
    /// keep it.</summary>
    public static void ForEach(this Array array, Action<Array, int[]> action)
    {
        if (array.Length == 0)
            return;
        var walker = new ArrayTraverse(array);
        do
            action(array, walker.Position);
        while (walker.Step());
    }
}

public sealed class ArrayTraverse(Array array)
{
    public int[] Position { get; } = new int[array.Rank];

    /// <summary>Moves on to the next element. Returns false at the end of the array.</summary>
    public bool Step()
    {
        for (int d = 0; d < Position.Length; d++)
        {
            if (Position[d] < array.GetUpperBound(d))
            {
                Position[d]++;
                return true;
            }
            Position[d] = 0;
        }
        return false;
    }
}
