using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Production;

/// <summary>Changes the size of a pile, and moves its objects to their new positions.</summary>
public sealed partial class ResourcesCargo
{
    /// <summary>Sets the number of cells. If <paramref name="capacityCount"/> is 0, there is room for one object in
    /// each cell. If <paramref name="newArray"/> is true, the pile is emptied. Otherwise, the caller has to resize the
    /// grid.</summary>
    public void SetCapacity(Cell size, bool newArray, int capacityCount)
    {
        if (newArray)
        {
            RemoveAllResources();
            grid = new CargoGrid(size);
        }
        maxResources = size;
        capacity = capacityCount == 0 ? size.Volume : capacityCount;
        onCapacityChanged?.Invoke();
        UpdateSpritePlatform();
        if (newArray)
            PlacePending();
    }

    /// <summary>Empties the pile, and extends it along one axis until there is room for this many objects.</summary>
    public void SetAxisCapacity(int capacity, Axis growAxis)
    {
        if (growAxis != Axis.None)
            SetCapacity(Grown(capacity, growAxis), newArray: true, capacity);
    }

    /// <summary>Extends the pile along one axis until there is room for this many objects. Objects that still have a
    /// cell are kept.</summary>
    public void ResizeAxisCapacity(int capacity, Axis growAxis)
    {
        if (grid is null)
            SetAxisCapacity(capacity, growAxis);
        else if (growAxis != Axis.None)
            Resize(Grown(capacity, growAxis), capacity);
    }

    public void IncreaseHeightCapacity(int addCapacity)
    {
        if (grid is not null)
            Resize(maxResources with { y = maxResources.y + addCapacity }, capacity: 0);
    }

    public void SetResourceAmount(int amount)
    {
        resourceAmount = amount;
        foreach (var one in grid?.Things ?? Nothing)
            if (one != null)
                GiveAmount(one!);
    }

    public Vector3 GetResourcePosition(Cell cell) =>
        resourcesHolder.Point(layout.Place(cell, maxResources, grid?.CountBelow(cell) ?? 0));

    /// <summary>Returns the height of an object in this cell. Empty cells below it don't count, because the objects
    /// always lie on each other.</summary>
    public float GetResourceSumHeight(Cell cell) => layout.Height(grid?.CountBelow(cell) ?? 0);

    public void UpdateResourcesPosition()
    {
        for (int i = 0; i < grid?.Size.Volume; i++)
            if (grid.Size.Nth(i, Axis.Y) is var cell && grid[cell] is { } one)
                one.SetPosition(GetResourcePosition(cell));
    }

    /// <summary>Returns the box around the whole pile, relative to the pile's object.</summary>
    public Bounds GetLocalBounds()
    {
        var box = layout.Box(maxResources);
        return box
            with
        {
            Center = resourcesHolder.LocalPosition + Vector3.Transform(box.Center, resourcesHolder.LocalRotation)
        };
    }

    public void UpdateSpritePlatform()
    {
        if (platrformSprite is null)
            return;
        var pile = GetLocalBounds();
        platrformSprite.LocalPosition = pile.Center with { Y = platrformSprite.LocalPosition.Y };
        platrformSprite.sizeDelta =
            (new Vector2(pile.Size.X, pile.Size.Z) + new Vector2(platformOffset)) / Canvas.Scale;
    }

    void Resize(Cell size, int capacity)
    {
        SetCapacity(size, newArray: false, capacity);
        grid!.Resize(size);
        PlacePending();
        UpdateResourcesPosition();
        CheckSlotsChanges();
    }

    Cell Grown(int capacity, Axis axis)
    {
        int Layers(int others) => (int)MathF.Ceiling((float)capacity / others);
        var x = maxResources.x;
        var y = maxResources.y;
        var z = maxResources.z;
        return axis switch
        {
            Axis.X => new(Layers(y * z), y, z),
            Axis.Y => new(x, Layers(x * z), z),
            _ => new(x, y, Layers(x * y)),
        };
    }

    void GiveAmount(ResourceCargoObject one)
    {
        if (resourceAmount > 0 && one.Get<IPickUpResource>() is { } pickUp)
            pickUp.resourceAmount = resourceAmount;
    }
}
