using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Models;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>What can't be seen of the ground because something stands before it: every face is drawn from the eye on to the ground, on
/// a coarse picture of the surroundings.</summary>
public sealed class HiddenGround
{
    const int Side = 84;
    const float Cell = 0.25f;

    /// <summary>The share of each cell, or more where several things stand before it.</summary>
    readonly float[] shares = new float[Side * Side];

    /// <summary>How much is hidden left and south of each corner, in cells.</summary>
    readonly float[] sums = new float[(Side + 1) * (Side + 1)];

    /// <summary>Where the face that is being drawn begins and ends in each row.</summary>
    readonly (int from, int to)[] spans = new (int, int)[Side];

    Vector2[] points = [];
    Vector2 corner;
    int columns, rows;

    /// <summary>In that area, for what lies so high. What <paramref name="counts"/> doesn't name hides nothing.</summary>
    public void Look(Vector3 eye, Rect area, float height, Predicate<MeshView> counts)
    {
        corner = area.Min;
        columns = Math.Min((int)(area.Size.X / Cell) + 1, Side);
        rows = Math.Min((int)(area.Size.Y / Cell) + 1, Side);
        Array.Clear(shares);
        foreach (var one in Renderer.All)
            if (one is MeshView view && view.Bounds is var box && box.Max.Y > height && MayHide(box, eye, height) && counts(view))
                foreach (var mesh in Model.Find(view.model, view).Meshes)
                    Draw(mesh, view.transform.LocalToWorld, eye, height);
        for (int z = 0; z < Side; z++)
        {
            float row = 0;
            for (int x = 0; x < Side; x++)
                sums[(z + 1) * (Side + 1) + x + 1] = sums[z * (Side + 1) + x + 1] + (row += MathF.Min(shares[z * Side + x], 1));
        }
    }

    /// <summary>In square metres.</summary>
    public float Within(Rect place)
    {
        var (fromX, fromZ) = CellOf(place.Min);
        var (toX, toZ) = CellOf(place.Max);
        return (Sum(toX, toZ) - Sum(fromX, toZ) - Sum(toX, fromZ) + Sum(fromX, fromZ)) * Cell * Cell;
    }

    float Sum(int x, int z) => sums[z * (Side + 1) + x];

    (int x, int z) CellOf(Vector2 point)
    {
        var at = Vector2.Clamp((point - corner) / Cell, Vector2.Zero, new Vector2(Side));
        return ((int)MathF.Round(at.X), (int)MathF.Round(at.Y));
    }

    bool MayHide(in Bounds box, Vector3 eye, float height)
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        for (int i = 0; i < 8; i++)
        {
            var point = OnGround(
                new Vector3(i % 2 > 0 ? box.Min.X : box.Max.X, i / 4 > 0 ? box.Min.Y : box.Max.Y, i / 2 % 2 > 0 ? box.Min.Z : box.Max.Z),
                eye,
                height);
            (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        }
        return max is { X: > 0, Y: > 0 } && min.X < columns && min.Y < rows;
    }

    /// <summary>In cells.</summary>
    Vector2 OnGround(Vector3 point, Vector3 eye, float height)
    {
        float share = point.Y > height ? (eye.Y - height) / MathF.Max(eye.Y - point.Y, 0.01f) : 1;
        return (new Vector2(eye.X + (point.X - eye.X) * share, eye.Z + (point.Z - eye.Z) * share) - corner) / Cell;
    }

    void Draw(Mesh mesh, in Matrix4x4 place, Vector3 eye, float height)
    {
        if (points.Length < mesh.positions.Length)
            points = new Vector2[2 * mesh.positions.Length];
        for (int i = 0; i < mesh.positions.Length; i++)
            points[i] = OnGround(Vector3.Transform(mesh.positions[i], place), eye, height);
        var triangles = mesh.triangles;
        for (int i = 0; i < triangles.Length; i += 3)
            Draw(points[triangles[i]], points[triangles[i + 1]], points[triangles[i + 2]]);
    }

    /// <summary>Row by row. The cells that it touches share its size, however thin it is.</summary>
    void Draw(Vector2 a, Vector2 b, Vector2 c)
    {
        float size = ((b.Y - a.Y) * (c.X - a.X) - (b.X - a.X) * (c.Y - a.Y)) / 2;
        // Seen from behind, or from the side.
        if (size <= 0)
            return;
        float south = MathF.Min(a.Y, MathF.Min(b.Y, c.Y)), north = MathF.Max(a.Y, MathF.Max(b.Y, c.Y));
        if (north < 0 || south >= rows)
            return;
        int first = Math.Max((int)south, 0), last = Math.Min((int)north, rows - 1), touched = 0;
        for (int z = first; z <= last; z++)
        {
            float west = float.MaxValue, east = float.MinValue;
            Cross(a, b, z, ref west, ref east);
            Cross(b, c, z, ref west, ref east);
            Cross(c, a, z, ref west, ref east);
            spans[z] = ((int)MathF.Floor(MathF.Max(west, -1)), (int)MathF.Floor(MathF.Min(east, columns)));
            touched += Math.Max(spans[z].to - spans[z].from + 1, 0);
        }
        float share = size / Math.Max(touched, 1);
        for (int z = first; z <= last; z++)
            for (int x = Math.Max(spans[z].from, 0); x <= Math.Min(spans[z].to, columns - 1); x++)
                shares[z * Side + x] += share;
    }

    /// <summary>From where to where a side goes within a row.</summary>
    static void Cross(Vector2 from, Vector2 to, int row, ref float west, ref float east)
    {
        if (from.Y > to.Y)
            (from, to) = (to, from);
        if (to.Y < row || from.Y > row + 1)
            return;
        float slope = to.Y > from.Y ? (to.X - from.X) / (to.Y - from.Y) : 0;
        float start = from.Y < row ? from.X + slope * (row - from.Y) : from.X, end = to.Y > row + 1 ? from.X + slope * (row + 1 - from.Y) : to.X;
        (west, east) = (MathF.Min(west, MathF.Min(start, end)), MathF.Max(east, MathF.Max(start, end)));
    }
}
