using Dunefall.Engine.Running;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Production;

/// <summary>Adds objects to a pile. They count at once, even while they are still flying there.</summary>
public sealed partial class ResourcesCargo
{
    const float FlightFromPileSeconds = 0.5f;

    /// <summary>Adds an item. Returns false if the pile is full.</summary>
    public bool AddResource(CommonItem resource)
    {
        if (!FindRoom(out var cell))
            return false;
        sound.Play(resource);
        AddResource(resource, cell, startScale: true);
        return true;
    }

    /// <summary>Throws an item onto the pile, from a point in the world. Returns false if the pile is full. The flight
    /// takes <paramref name="tweenSpeed"/> seconds.</summary>
    public bool AddResourceAndTween(CommonItem resource, Vector3 startPos, float tweenSpeed)
    {
        if (!FindRoom(out var cell))
            return false;
        sound.Play(resource);
        ThrownCount++;
        AddResourceAndTween(resource, startPos, cell, tweenSpeed);
        return true;
    }

    /// <summary>Throws several pieces of an item onto the pile, one after another. All of them count from the
    /// beginning, so that none is lost if the game is closed or the thrower leaves before the last one flies. Pieces
    /// for which the pile has no room are left out.</summary>
    public void AddResourcesAndTween(CommonItem resource, int count, Vector3 startPos, float tweenSpeed,
        float secondsBetween)
    {
        for (int i = 0; i < count && FindRoom(out var cell); i++)
        {
            ThrownCount++;
            AddResourceAndTween(resource, startPos, cell, tweenSpeed);
            grid![cell]?.HoldBack(i * secondsBetween, () => sound.Play(resource));
        }
    }

    /// <summary>Throws an object onto this pile that was taken from another one. Returns false if the pile is
    /// full.</summary>
    public bool AddResourceAndTween(ResourceCargoObject cargoObject)
    {
        if (!FindRoom(out var cell))
            return false;
        AddResourceAndTween(cargoObject, cell, FlightFromPileSeconds);
        cargoObject.ModifyScale(resourceScale ?? 1);
        return true;
    }

    /// <summary>Adds an item to a certain cell, even if the pile is already full.</summary>
    public void AddResource(CommonItem resource, Cell cell, bool startScale)
    {
        if (!HasCell(cell))
            return;
        var one = Create(resource);
        if (hideViews)
            one.sceneObject.SetActive(false);
        Hold(one, cell);
        one.transform.Rotation = resourceRotation ?? resourcesHolder.Rotation;
        one.SetPosition(GetResourcePosition(cell));
        if (startScale)
            one.ShowScale(resourceScale ?? 1);
        OnAddResource(one);
    }

    public void AddResourceAndTween(CommonItem resource, Vector3 startPos, Cell cell, float tweenSpeed)
    {
        if (!HasCell(cell))
            return;
        var one = Create(resource);
        one.ShowScale(resourceScale ?? 1);
        one.SetPosition(startPos);
        AddResourceAndTween(one, cell, tweenSpeed);
    }

    public void AddResourceAndTween(ResourceCargoObject cargoObject, Cell cell, float tweenSpeed)
    {
        if (!HasCell(cell))
            return;
        var target = hideViews && factoryLoad is not null ? factoryLoad.Position : GetResourcePosition(cell);
        Hold(cargoObject, cell);
        cargoObject.MoveToCurved(target, resourceRotation ?? resourcesHolder.Rotation, tweenSpeed, hideViews);
        OnAddResource(cargoObject);
    }

    public void GenerateResources(CommonItem resource, int count)
    {
        for (int i = 0; i < count; i++)
            AddResource(resource);
    }

    /// <summary>Adds two items in each of the next <paramref name="count"/> frames.</summary>
    public void GenerateResourcesPeriod(CommonItem resource, int count, float startDelay)
    {
        StartRoutine(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.Seconds(startDelay);
            for (int i = 0; i < count; i++)
            {
                GenerateResources(resource, 2);
                yield return Wait.Frame;
            }
        }
    }

    /// <summary>Finds the cell that is filled next.</summary>
    public bool GetFreeSlotCoord(Axis axis, out Cell cell)
    {
        cell = default;
        if (axis is Axis.X or Axis.Y or Axis.Z)
            return grid?.FindEmpty(axis, out cell) == true;
        Log.Error("No axis is chosen along which the pile grows, so nothing can be added", this);
        return false;
    }

    bool FindRoom(out Cell cell)
    {
        cell = default;
        return HasEmptySlot() && GetFreeSlotCoord(addAxis, out cell);
    }

    bool HasCell(Cell cell)
    {
        if (grid?.Size.Contains(cell) == true)
            return true;
        Log.Warning($"The pile has no place {cell}, so the thing is left out", this);
        return false;
    }

    ResourceCargoObject Create(CommonItem resource)
    {
        var one = ResourceCargoObjectFactory.InstantiateCargoObject(resource, this, source);
        one.ModifyScale(resourceScale ?? 1);
        return one;
    }

    /// <summary>Makes the object a part of this pile.</summary>
    void Hold(ResourceCargoObject one, Cell cell)
    {
        grid![cell] = one;
        one.cargo = this;
        one.HeightYNormalize = cell.y;
        one.SetActive(collectableResources);
        one.transform.SetParent(resourcesHolder);
    }

    void OnAddResource(ResourceCargoObject one)
    {
        if (triggerRadius is { } radius)
            one.ModifyRadius(radius);
        GiveAmount(one);
        Recount();
        onResourceAdded?.Invoke();
        if (GetFreeSlotsCount() != 0)
            return;
        isFull = true;
        onCargoFull?.Invoke();
    }
}
