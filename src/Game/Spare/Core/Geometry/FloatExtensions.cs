namespace Dunefall.Game.Spare.Core.Geometry;

public static class FloatExtensions
{
    /// <summary>Returns true if the value lies between the limits or equals one of them.</summary>
    public static bool WithinRange(this float value, float min, float max) => min <= value && value <= max;

    /// <summary>Finds the range that contains the value. The first range begins at 0 and each begins where the one
    /// before ends; <paramref name="values"/> are their widths. If no range contains the value,
    /// <paramref name="rangeID"/> is −1.</summary>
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
