using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Interface.Tutorials;

/// <summary>Moves a cursor along a smooth curve through points, at an even speed and again and again.</summary>
static class CursorPath
{
    const int PiecesBetweenPoints = 10;

    /// <summary>Starts the motion. The points are local positions in the cursor's parent, and the speed is in the same
    /// units per second.</summary>
    public static Tween MoveAlong(this RectTransform cursor, IReadOnlyList<Vector3> points, float speed)
    {
        var line = new List<Vector3> { points[0] };
        var distances = new List<float> { 0 };
        for (int i = 1; i < points.Count; i++)
            for (int piece = 1; piece <= PiecesBetweenPoints; piece++)
            {
                line.Add(MathFunctions.GetCatmullRomPosition((float)piece / PiecesBetweenPoints, Near(i - 2),
                    points[i - 1], points[i], Near(i + 1)));
                distances.Add(distances[^1] + Vector3.Distance(line[^2], line[^1]));
            }
        int next = 1;
        return Tweening.Virtual(0, distances[^1], distances[^1] / speed, Place, cursor)
            .SetEase(Ease.Linear).SetLoops(-1);

        // Beyond its ends, a closed line goes on at the other end and an open one stays at its last point.
        Vector3 Near(int i)
        {
            if (i >= 0 && i < points.Count)
                return points[i];
            bool isClosed = points[0] == points[^1] && points.Count > 2;
            if (i < 0)
                return points[isClosed ? ^2 : 0];
            return points[isClosed ? 1 : ^1];
        }

        void Place(float gone)
        {
            if (line.Count == 1)
                return;
            if (gone < distances[next - 1])
                next = 1;
            while (next < distances.Count - 1 && distances[next] < gone)
                next++;
            float length = distances[next] - distances[next - 1];
            cursor.LocalPosition = length <= 0
                ? line[next]
                : Vector3.Lerp(line[next - 1], line[next], (gone - distances[next - 1]) / length);
        }
    }
}
