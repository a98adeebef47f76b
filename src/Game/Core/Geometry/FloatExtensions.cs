using System.Collections.Generic;

namespace Dunefall.Game.Core.Geometry;

public static class FloatExtensions
{
    /// <summary>Both ends are inside.</summary>
    public static bool WithinRange(this float value, float min, float max) => min <= value && value <= max;

    /// <summary>Which of the ranges that follow each other from 0, each as wide as told, holds the value; −1 for
    /// none.</summary>
    public static bool WithinIncrementalRange(this float value, IReadOnlyList<float> values, out int rangeID)
    {
        float start = 0;
        for (rangeID = 0; rangeID < values.Count; rangeID++)
        {
            if (value.WithinRange(start, start + values[rangeID]))
                return true;
            start += values[rangeID];
        }
        rangeID = -1;
        return false;
    }
}
