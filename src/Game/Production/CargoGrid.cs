using System.Diagnostics.CodeAnalysis;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Production;

/// <summary>Knows which object lies in which cell of a pile. The cells of objects that were destroyed elsewhere count
/// as empty.</summary>
public sealed class CargoGrid(Cell size)
{
    ResourceCargoObject?[,,] things = new ResourceCargoObject?[size.x, size.y, size.z];

    public Cell Size { get; private set; } = size;
    public ResourceCargoObject?[,,] Things => things;

    /// <summary>Result of the last <see cref="Count"/>.</summary>
    public int LastCount { get; private set; }

    public ResourceCargoObject? this[Cell cell]
    {
        get => things[cell.x, cell.y, cell.z] is { IsDestroyed: false } one ? one : null;
        set => things[cell.x, cell.y, cell.z] = value;
    }

    public int Count()
    {
        LastCount = 0;
        foreach (var one in things)
            if (one is { IsDestroyed: false })
                LastCount++;
        return LastCount;
    }

    public int CountOf(CommonItem item)
    {
        int found = 0;
        foreach (var one in things)
            if (one is { IsDestroyed: false } && one.Data == item)
                found++;
        return found;
    }

    public int HighestLayer => Find(Axis.Z, out _, out var cell, isLast: true) ? cell.y : 0;

    /// <summary>Returns the number of objects below a cell. An object in the cell rests on them.</summary>
    public int CountBelow(Cell cell)
    {
        int below = 0;
        for (int y = 0; y < cell.y && Size.Contains(cell); y++)
            if (this[cell with { y = y }] is not null)
                below++;
        return below;
    }

    /// <summary>Finds the first or the last object if the cells are searched in the given order. If
    /// <paramref name="item"/> isn't null, only objects of this item count.</summary>
    public bool Find(Axis order, [NotNullWhen(true)] out ResourceCargoObject? thing, out Cell cell,
        CommonItem? item = null, bool isLast = false)
    {
        for (int i = 0; i < Size.Volume; i++)
        {
            cell = Size.Nth(isLast ? Size.Volume - 1 - i : i, order);
            if ((thing = this[cell]) is not null && (item is null || thing.Data == item))
                return true;
        }
        thing = null;
        cell = default;
        return false;
    }

    public bool FindCellOf(ResourceCargoObject thing, out Cell cell)
    {
        for (int i = 0; i < Size.Volume; i++)
            if (ReferenceEquals(this[cell = Size.Nth(i, Axis.Y)], thing))
                return true;
        cell = default;
        return false;
    }

    /// <summary>Finds the first empty cell if the cells are searched in the given order.</summary>
    public bool FindEmpty(Axis order, out Cell cell)
    {
        for (int i = 0; i < Size.Volume; i++)
            if (this[cell = Size.Nth(i, order)] is null)
                return true;
        cell = default;
        return false;
    }

    /// <summary>Finds the lowest empty cell below another cell.</summary>
    public bool FindEmptyBelow(Cell top, out Cell cell)
    {
        for (cell = top with { y = 0 }; cell.y < top.y; cell.y++)
            if (this[cell] is null)
                return true;
        return false;
    }

    /// <summary>Changes the number of cells. Objects without a cell in the new size are forgotten.</summary>
    public void Resize(Cell size)
    {
        Utilities.ResizeThreeDimArrayWithElements(ref things, size.x, size.y, size.z);
        Size = size;
    }
}
