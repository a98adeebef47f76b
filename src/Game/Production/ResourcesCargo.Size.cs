using System;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Production;

/// How large the pile may grow, and the plate under it.
public sealed partial class ResourcesCargo
{
    /// A capacity of 0 is one for each cell. A new array is empty; the old one is left to the caller.
    public void SetCapacity(Cell size, bool newArray, int capacityCount)
    {
        if (newArray)
            RemoveAllResources();
        maxResources = size;
        if (newArray)
            ResourcesObjects = new ResourceCargoObject?[size.x, size.y, size.z];
        capacity = capacityCount == 0 ? size.Volume : capacityCount;
        onCapacityChanged?.Invoke();
        UpdateSpritePlatform();
        if (newArray)
            PlacePending();
    }

    /// Grows along that axis until so many fit. The pile is empty then.
    public void SetAxisCapacity(int capacity, Axis growAxis)
    {
        if (growAxis != Axis.None)
            SetCapacity(Grown(capacity, growAxis), newArray: true, capacity);
    }

    /// Keeps what has a place in the new size.
    public void ResizeAxisCapacity(int capacity, Axis growAxis)
    {
        if (ResourcesObjects is null)
            SetAxisCapacity(capacity, growAxis);
        else if (growAxis != Axis.None)
            Resize(Grown(capacity, growAxis), capacity);
    }

    public void IncreaseHeightCapacity(int addCapacity)
    {
        if (ResourcesObjects is not null)
            Resize(maxResources with { y = maxResources.y + addCapacity }, capacity: 0);
    }

    public void SetResourceAmount(int amount)
    {
        resourceAmount = amount;
        foreach (var one in ResourcesObjects ?? Nothing)
            if (one != null)
                GiveAmount(one!);
    }

    public void UpdateResourcesPosition()
    {
        for (int i = 0; i < maxResources.Volume; i++)
            Find(i, out var cell)?.SetPosition(GetResourcePosition(cell));
    }

    /// The box round the whole pile, seen from the pile's object.
    public Bounds GetLocalBounds()
    {
        var size = new Vector3(spacing.X * (maxResources.x - 1) + 1, maxResources.y, spacing.Y * (maxResources.z - 1) + 1);
        var shift = new Vector3(extendAxis.HasFlag(Axis.X) ? size.X / 2 : 0, 0, extendAxis.HasFlag(Axis.Z) ? size.Z / 2 : 0);
        return new Bounds(resourcesHolder.LocalPosition + Vector3.Transform(shift, resourcesHolder.LocalRotation) + new Vector3(0, size.Y / 2, 0), size / 2);
    }

    Bounds IKeepsGround.Ground => GetLocalBounds().Transform(transform.LocalToWorld);

    public void UpdateSpritePlatform()
    {
        if (platrformSprite is null)
            return;
        var pile = GetLocalBounds();
        platrformSprite.LocalPosition = pile.Center with { Y = platrformSprite.LocalPosition.Y };
        platrformSprite.sizeDelta = (new Vector2(pile.Size.X, pile.Size.Z) + new Vector2(platformOffset)) / Canvas.Scale;
    }

    void Resize(Cell size, int capacity)
    {
        SetCapacity(size, newArray: false, capacity);
        var cells = ResourcesObjects!;
        Utilities.ResizeThreeDimArrayWithElements(ref cells, size.x, size.y, size.z);
        ResourcesObjects = cells;
        PlacePending();
        UpdateResourcesPosition();
        CheckSlotsChanges();
    }

    Cell Grown(int capacity, Axis axis)
    {
        int Layers(int others) => (int)MathF.Ceiling((float)capacity / others);
        var (x, y, z) = (maxResources.x, maxResources.y, maxResources.z);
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
