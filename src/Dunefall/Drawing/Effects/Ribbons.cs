using System.Runtime.InteropServices;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;

namespace Dunefall.Drawing.Effects;

/// <summary>Draws lines and trails as ribbons that face the camera along their whole length.</summary>
sealed class Ribbons(Sprites sprites)
{
    /// <summary>Pieces of ribbon between two points of a trail. More pieces make its curves smoother.</summary>
    const int PiecesPerPoint = 4;

    readonly record struct Cut(Vector3 Place, float Width, Colour Colour);

    readonly List<Cut> cuts = [];

    /// <summary>Adds a line, or a fainter picture of it if the strength is below 1.</summary>
    public void Add(LineView line, View view, float strength = 1)
    {
        cuts.Clear();
        var tint = line.tint.WithAlpha(line.tint.A * strength);
        for (int i = 0; i < line.points.Count; i++)
            cuts.Add(new Cut(line.points[i], line.width, Flown(line, (float)i / (line.points.Count - 1)) * tint));
        Draw(view);
    }

    public void Add(TrailRenderer trail, View view)
    {
        cuts.Clear();
        var points = trail.Points;
        for (int i = 1; i < points.Length; i++)
            for (int piece = i == 1 ? 0 : 1; piece <= PiecesPerPoint; piece++)
            {
                float share = (float)piece / PiecesPerPoint;
                var place = Between(
                    points[Math.Max(i - 2, 0)].Place,
                    points[i - 1].Place,
                    points[i].Place,
                    points[Math.Min(i + 1, points.Length - 1)].Place,
                    share);
                float age = Math.Clamp((float)(GameTime.time - double.Lerp(points[i - 1].At, points[i].At, share))
                    / trail.time, 0, 1);
                cuts.Add(new Cut(place, trail.width * (1 - age), trail.colours.Evaluate(age) * trail.tint));
            }
        Draw(view);
    }

    void Draw(View view)
    {
        var all = CollectionsMarshal.AsSpan(cuts);
        var before = Vector3.Zero;
        for (int i = 0; i < all.Length; i++)
        {
            var across =
                Vector3.Cross(all[Math.Min(i + 1, all.Length - 1)].Place - all[Math.Max(i - 1, 0)].Place, view.Forward);
            across = across.LengthSquared() < 1e-10f ? before : Vector3.Normalize(across) * all[i].Width / 2;
            if (i > 0)
                sprites.AddBand(all[i - 1].Place, before, all[i].Place, across, all[i - 1].Colour, all[i].Colour);
            before = across;
        }
    }

    /// <summary>Returns a point between the middle two points, on a smooth curve through all four.</summary>
    static Vector3 Between(Vector3 before, Vector3 from, Vector3 to, Vector3 after, float share) => 0.5f * (
        2 * from + (to - before) * share
        + (2 * before - 5 * from + 4 * to - after) * share * share
        + (3 * from - before - 3 * to + after) * share * share * share);

    static Colour Flown(LineView line, float at) =>
        line.colours.Evaluate(line is { flow: 0, repeats: 1 } ? at : (at * line.repeats - line.flow % 1 + 1) % 1);
}
