using System.Globalization;
using Dunefall.Engine.Drawing;

namespace Dunefall.Game.Core.Geometry;

/// <summary>Helpers for camera views, colour gradients, lists of numbers and arrays that change their size.</summary>
public static class Utilities
{
    /// <summary>Margins of a picture, as fractions of its width and height.</summary>
    public readonly record struct CameraRange(float up, float down, float left, float right);

    public static Gradient LerpGradient(Gradient a, Gradient b, float t, bool noAlpha, bool noColor)
    {
        var times = new List<float>();
        void Collect(float time)
        {
            if (!times.Contains(time))
                times.Add(time);
        }

        foreach (var gradient in (Gradient[])[a, b])
            foreach (var (at, _) in noColor ? [] : gradient.Colours)
                Collect(at);
        foreach (var gradient in (Gradient[])[a, b])
            foreach (var (at, _) in noAlpha ? [] : gradient.Alphas)
                Collect(at);
        times.Sort();
        var colours = times.ConvertAll(at => (at, Colour.Lerp(a.Evaluate(at), b.Evaluate(at), t)));
        return new Gradient(colours, colours.ConvertAll(static key => (key.at, key.Item2.A)));
    }

    public static bool IsInFrustum(Vector3 point, Camera cam) => cam.Frustum.Sees(point);

    public static bool IsBoundsInCameraView(Bounds bounds, Camera cam) => cam.Frustum.Sees(bounds);

    /// <summary>Returns true if the point is in front of the camera and inside the margins of its picture.</summary>
    public static bool IsVectorInCameraViewRange(Vector3 point, Camera cam, CameraRange range)
    {
        var v = cam.WorldToViewport(point);
        return v.X > range.left && v.X < 1 - range.right && v.Y > range.down && v.Y < 1 - range.up && v.Z > 0;
    }

    public static bool IsInLayerMask(int layer, LayerMask layerMask) => layerMask.Contains(layer);

    /// <summary>Reads numbers that are separated by commas. Returns null for an empty text, and throws if a part isn't
    /// a whole number.</summary>
    public static int[]? ImportNumbersFromString(string data) =>
        data == ""
            ? null
            : Array.ConvertAll(data.Split(','),
                static piece => int.Parse(piece, NumberStyles.Integer, CultureInfo.InvariantCulture));

    /// <summary>Changes the size of the array. All elements that fit into the new size keep their place.</summary>
    public static void ResizeTwoDimArrayWithElements<T>(ref T[,] original, int rows, int cols)
    {
        var resized = new T[rows, cols];
        int keptRows = Math.Min(rows, original.GetLength(0));
        int keptCols = Math.Min(cols, original.GetLength(1));
        for (int row = 0; row < keptRows; row++)
            for (int col = 0; col < keptCols; col++)
                resized[row, col] = original[row, col];
        original = resized;
    }

    public static void ResizeThreeDimArrayWithElements<T>(ref T[,,] original, int xMax, int yMax, int zMax)
    {
        var resized = new T[xMax, yMax, zMax];
        int keptX = Math.Min(xMax, original.GetLength(0));
        int keptY = Math.Min(yMax, original.GetLength(1));
        int keptZ = Math.Min(zMax, original.GetLength(2));
        for (int x = 0; x < keptX; x++)
            for (int y = 0; y < keptY; y++)
                for (int z = 0; z < keptZ; z++)
                    resized[x, y, z] = original[x, y, z];
        original = resized;
    }
}
