namespace Dunefall.Engine.Mathematics;

/// <summary>A point of a curve, with the slopes at which the curve arrives there and leaves.</summary>
public readonly record struct CurveKey(float Time, float Value, float InTangent = 0, float OutTangent = 0);

/// <summary>A smooth line through keys, flat before the first and after the last one.</summary>
public sealed class Curve
{
    readonly CurveKey[] keys;

    public IReadOnlyList<CurveKey> Keys => keys;

    public Curve(params CurveKey[] keys)
    {
        this.keys = keys;
        Array.Sort(keys, static (a, b) => a.Time.CompareTo(b.Time));
    }

    public static Curve Linear(float fromTime, float fromValue, float toTime, float toValue)
    {
        float slope = (toValue - fromValue) / (toTime - fromTime);
        return new Curve(new CurveKey(fromTime, fromValue, slope, slope), new CurveKey(toTime, toValue, slope, slope));
    }

    /// <summary>Returns a smooth curve through points. Its slope at each inner point is the mean of
    /// the slopes to both neighbours.</summary>
    public static Curve Through(params ReadOnlySpan<(float time, float value)> points)
    {
        var keys = new CurveKey[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            float slope = (Slope(points, i - 1) + Slope(points, i)) / (i == 0 || i == points.Length - 1 ? 1 : 2);
            keys[i] = new CurveKey(points[i].time, points[i].value, slope, slope);
        }
        return new Curve(keys);
    }

    public float Evaluate(float time)
    {
        if (keys.Length == 0)
            return 0;
        if (time <= keys[0].Time)
            return keys[0].Value;
        for (int i = 1; i < keys.Length; i++)
            if (time < keys[i].Time)
                return Between(keys[i - 1], keys[i], time);
        return keys[^1].Value;
    }

    static float Between(CurveKey a, CurveKey b, float time)
    {
        float length = b.Time - a.Time;
        float t = (time - a.Time) / length;
        float t2 = t * t;
        float t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * length * a.OutTangent
            + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * length * b.InTangent;
    }

    static float Slope(ReadOnlySpan<(float time, float value)> points, int i) =>
        i < 0 || i + 1 >= points.Length || points[i + 1].time == points[i].time ? 0
            : (points[i + 1].value - points[i].value) / (points[i + 1].time - points[i].time);
}
