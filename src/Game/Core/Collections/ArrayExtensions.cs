using System;

namespace Dunefall.Game.Core.Collections;

/// <summary>Walks an array of any number of dimensions; the first index runs fastest.</summary>
public static class ArrayExtensions
{
    /// <summary>The indices are one array that changes between the calls.</summary>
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

    /// <summary>False when every dimension is at its end.</summary>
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
