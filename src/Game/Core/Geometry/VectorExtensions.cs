using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Game.Core.Geometry;

public static class VectorExtensions
{
    /// <summary>Anything from x to y.</summary>
    public static float GetRandomInsideRange(this Vector2 range) => GameRandom.Range(range.X, range.Y);

    /// <summary>A whole number from the first, included, to the second, excluded.</summary>
    public static float GetRandomInsideRange(this (int from, int to) range) => GameRandom.Range(range.from, range.to);

    public static bool IsVectorHasNaN(this Vector3 v) => float.IsNaN(v.X) || float.IsNaN(v.Y) || float.IsNaN(v.Z);
    public static bool IsVectorHasNaN(this Vector2 v) => float.IsNaN(v.X) || float.IsNaN(v.Y);

    public static Vector3[] GetCurvedPath(this IReadOnlyList<Vector3> points, float segmentSize) =>
        SmoothLine(points, segmentSize);

    /// <summary>A soft line through all the points, with further points on it about as far apart as told.</summary>
    public static Vector3[] SmoothLine(IReadOnlyList<Vector3> points, float segmentSize)
    {
        var xs = new (float, float)[points.Count];
        var ys = new (float, float)[points.Count];
        var zs = new (float, float)[points.Count];
        for (int i = 0; i < points.Count; i++)
            (xs[i], ys[i], zs[i]) = ((i, points[i].X), (i, points[i].Y), (i, points[i].Z));
        var x = Curve.Through(xs);
        var y = Curve.Through(ys);
        var z = Curve.Through(zs);

        var line = new List<Vector3>();
        for (int i = 0; i < points.Count; i++)
        {
            line.Add(points[i]);
            if (i + 1 == points.Count || segmentSize <= 0)
                continue;
            int parts = (int)(Vector3.Distance(points[i], points[i + 1]) / segmentSize);
            for (int j = 1; j < parts; j++)
            {
                float at = i + (float)j / parts;
                line.Add(new Vector3(x.Evaluate(at), y.Evaluate(at), z.Evaluate(at)));
            }
        }
        return [.. line];
    }
}
