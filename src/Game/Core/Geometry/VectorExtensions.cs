namespace Dunefall.Game.Core.Geometry;

public static class VectorExtensions
{
    /// <summary>Returns a random number between the vector's x and y.</summary>
    public static float GetRandomInsideRange(this Vector2 range) => GameRandom.Range(range.X, range.Y);

    /// <summary>Returns a random whole number. It can equal the first limit, but not the second.</summary>
    public static float GetRandomInsideRange(this (int from, int to) range) => GameRandom.Range(range.from, range.to);

    public static bool IsVectorHasNaN(this Vector3 v) => float.IsNaN(v.X) || float.IsNaN(v.Y) || float.IsNaN(v.Z);
    public static bool IsVectorHasNaN(this Vector2 v) => float.IsNaN(v.X) || float.IsNaN(v.Y);

    public static Vector3[] GetCurvedPath(this IReadOnlyList<Vector3> points, float segmentSize) =>
        SmoothLine(points, segmentSize);

    /// <summary>Returns points on a smooth curve through all the given ones. Neighbouring points are about
    /// <paramref name="segmentSize"/> metres apart.</summary>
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
