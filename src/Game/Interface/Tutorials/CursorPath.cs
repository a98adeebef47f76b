using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Interface.Tutorials;

/// <summary>Leads a cursor along a soft line through points, evenly and again and again.</summary>
static class CursorPath
{
    const int PiecesBetweenPoints = 10;

    /// <summary>The points count in the frame of the cursor's parent, the speed in its units a second.</summary>
    public static Tween MoveAlong(this RectTransform cursor, IReadOnlyList<Vector3> points, float speed)
    {
        var line = new List<Vector3> { points[0] };
        var way = new List<float> { 0 };
        for (int i = 1; i < points.Count; i++)
            for (int piece = 1; piece <= PiecesBetweenPoints; piece++)
            {
                line.Add(MathFunctions.GetCatmullRomPosition((float)piece / PiecesBetweenPoints, Near(i - 2),
                    points[i - 1], points[i], Near(i + 1)));
                way.Add(way[^1] + Vector3.Distance(line[^2], line[^1]));
            }
        int next = 1;
        return Tweening.Virtual(0, way[^1], way[^1] / speed, Place, cursor).SetEase(Ease.Linear).SetLoops(-1);

        // A line that ends where it begins goes round.
        Vector3 Near(int i) => i >= 0 && i < points.Count ? points[i]
            : points[0] == points[^1] && points.Count > 2 ? points[i < 0 ? ^2 : 1]
            : points[i < 0 ? 0 : ^1];

        void Place(float gone)
        {
            if (line.Count == 1)
                return;
            if (gone < way[next - 1])
                next = 1;
            while (next < way.Count - 1 && way[next] < gone)
                next++;
            float length = way[next] - way[next - 1];
            cursor.LocalPosition = length <= 0
                ? line[next]
                : Vector3.Lerp(line[next - 1], line[next], (gone - way[next - 1]) / length);
        }
    }
}
