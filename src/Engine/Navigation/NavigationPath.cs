namespace Dunefall.Engine.Navigation;

/// <summary>A path over the ground from corner to corner. The caller keeps it, and it
/// can be filled again and again.</summary>
public sealed class NavigationPath
{
    internal List<Vector3> Points { get; } = [];

    /// <summary>Points from the beginning of the path to its end; empty if there is none.</summary>
    public IReadOnlyList<Vector3> Corners => Points;

    /// <summary>False if the path ends before its goal, as close as possible.</summary>
    public bool IsComplete { get; internal set; }

    /// <summary>Length of the path in metres.</summary>
    public float Metres
    {
        get
        {
            float metres = 0;
            for (int i = 1; i < Points.Count; i++)
                metres += Vector3.Distance(Points[i - 1], Points[i]);
            return metres;
        }
    }

    /// <summary>Leaves the path at its first point for which a condition is true. From there it leads straight to a
    /// place, for at most <paramref name="further"/> metres. Returns false if there is no such point.</summary>
    public bool EndWhere(Predicate<Vector3> isEnd, Vector3 place, float further)
    {
        const float stepMetres = 0.25f;
        for (int i = 1; i < Points.Count; i++)
        {
            int steps = Math.Max(1, (int)MathF.Ceiling(Vector3.Distance(Points[i - 1], Points[i]) / stepMetres));
            for (int step = 0; step <= steps; step++)
            {
                var point = Vector3.Lerp(Points[i - 1], Points[i], (float)step / steps);
                if (!isEnd(point))
                    continue;
                Points.RemoveRange(i, Points.Count - i);
                Points.Add(point);
                Points.Add(Vector3.Lerp(point, place, MathF.Min(1, further / Vector3.Distance(point, place))));
                return true;
            }
        }
        return false;
    }

    /// <summary>Puts the corners of a way before the path, which has begun at the last of them so far.</summary>
    public void BeginWith(IReadOnlyList<Vector3> corners)
    {
        for (int i = 0; i < corners.Count - 1; i++)
            Points.Insert(i, corners[i]);
    }

    /// <summary>Lets the path begin at another point near its beginning, because somebody has walked on. If the path's
    /// next corner can't be seen from there, the path leads over its old beginning. Returns false if that can't be seen
    /// either or lies in the opposite direction, so that a new path has to be found.</summary>
    public bool BeginAt(Vector3 point)
    {
        NavigationWorld.FindNearest(point, out point, areas: Areas);
        while (Points.Count > 2 && IsClear(Points[2]))
            Points.RemoveAt(1);
        if (Points.Count > 1 && IsClear(Points[1]))
            Points[0] = point;
        else if (Points.Count > 0 && !TurnsBack() && IsClear(Points[0]))
            Points.Insert(0, point);
        else
            return false;
        return true;

        bool TurnsBack() => Points.Count > 1 && Vector3.Dot(Points[0] - point, Points[1] - Points[0]) < 0;
        bool IsClear(Vector3 corner) => NavigationWorld.IsClear(point, corner, out _, Areas);
    }

    /// <summary>The kinds of ground that the path may use.</summary>
    internal uint Areas { get; set; }

    /// <summary>Version of the ground for which the path was found.</summary>
    internal int Ground { get; set; } = -1;

    /// <summary>Whether the ground hasn't changed since the path was found.</summary>
    public bool IsCurrent
    {
        get
        {
            NavigationWorld.Refresh();
            return Ground == NavigationWorld.Version;
        }
    }
}
