using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Production;

/// <summary>Positions of the objects on a pile, relative to the pile's holder.</summary>
public sealed class CargoLayout
{
    /// <summary>Metres from cell to cell along the x and z axes.</summary>
    public Vector2 spacing;

    /// <summary>Height of the lowest layer, in metres.</summary>
    public float heightPadding = 0.5f;

    /// <summary>Metres between an object and the one below it.</summary>
    public float heightSpacing;

    /// <summary>Axes along which the pile begins at its holder. Along the others, its middle is at the
    /// holder.</summary>
    public Axis extendAxis;

    /// <summary>Returns the height of an object with this many others below it.</summary>
    public float Height(int below) => heightPadding + below * (heightSpacing + ResourceCargoObject.GetResourceHeight());

    public Vector3 Place(Cell cell, Cell size, int below) =>
        new(spacing.X * cell.x - Middle(Axis.X, spacing.X, size.x), Height(below),
            spacing.Y * cell.z - Middle(Axis.Z, spacing.Y, size.z));

    /// <summary>Returns the box around all cells of the pile, even if many of them are empty.</summary>
    public Bounds Box(Cell size)
    {
        var whole = new Vector3(spacing.X * (size.x - 1) + 1, size.y, spacing.Y * (size.z - 1) + 1);
        return new Bounds(new Vector3(extendAxis.HasFlag(Axis.X) ? whole.X / 2 : 0, whole.Y / 2,
            extendAxis.HasFlag(Axis.Z) ? whole.Z / 2 : 0), whole / 2);
    }

    float Middle(Axis axis, float step, int cells) => extendAxis.HasFlag(axis) ? -0.5f : step * (cells - 1) * 0.5f;
}
