using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Production;

/// <summary>How the things of a pile lie, seen from their holder.</summary>
public sealed class CargoLayout
{
    /// <summary>Metres from cell to cell along x and z.</summary>
    public Vector2 spacing;

    /// <summary>How high the lowest layer is, and what is added to the height of each thing.</summary>
    public float heightPadding = 0.5f;
    public float heightSpacing;

    /// <summary>The pile is centred on its holder, except along these axes: there it begins at the holder.</summary>
    public Axis extendAxis;

    /// <summary>Of a thing that lies on so many others.</summary>
    public float Height(int below) => heightPadding + below * (heightSpacing + ResourceCargoObject.GetResourceHeight());

    public Vector3 Place(Cell cell, Cell size, int below) =>
        new(spacing.X * cell.x - Middle(Axis.X, spacing.X, size.x), Height(below),
            spacing.Y * cell.z - Middle(Axis.Z, spacing.Y, size.z));

    /// <summary>Round the whole pile, however much lies there.</summary>
    public Bounds Box(Cell size)
    {
        var whole = new Vector3(spacing.X * (size.x - 1) + 1, size.y, spacing.Y * (size.z - 1) + 1);
        return new Bounds(new Vector3(extendAxis.HasFlag(Axis.X) ? whole.X / 2 : 0, whole.Y / 2,
            extendAxis.HasFlag(Axis.Z) ? whole.Z / 2 : 0), whole / 2);
    }

    float Middle(Axis axis, float step, int cells) => extendAxis.HasFlag(axis) ? -0.5f : step * (cells - 1) * 0.5f;
}
