namespace Dunefall.Game.Spare.Motion.Props;

/// <summary>Turns a line with corners into a soft curve.</summary>
public static class LineSmoother
{
    /// <summary>Returns a curve through all of the points. <paramref name="segmentSize"/> is the approximate distance
    /// between two points of the result, in metres.</summary>
    public static List<Vector3> SmoothLine(IReadOnlyList<Vector3> inputPoints, float segmentSize)
    {
        Curve x = Along(inputPoints, static p => p.X);
        Curve y = Along(inputPoints, static p => p.Y);
        Curve z = Along(inputPoints, static p => p.Z);
        var line = new List<Vector3>();
        for (int i = 0; i < inputPoints.Count; i++)
        {
            line.Add(inputPoints[i]);
            if (i + 1 == inputPoints.Count)
                break;
            int parts = (int)(Vector3.Distance(inputPoints[i], inputPoints[i + 1]) / segmentSize);
            for (int part = 1; part < parts; part++)
            {
                float time = i + (float)part / parts;
                line.Add(new Vector3(x.Evaluate(time), y.Evaluate(time), z.Evaluate(time)));
            }
        }
        return line;
    }

    static Curve Along(IReadOnlyList<Vector3> points, Func<Vector3, float> axis)
    {
        var keys = new (float, float)[points.Count];
        for (int i = 0; i < keys.Length; i++)
            keys[i] = (i, axis(points[i]));
        return Curve.Through(keys);
    }
}
