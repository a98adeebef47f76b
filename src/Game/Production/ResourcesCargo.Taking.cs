using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Production;

/// <summary>Takes objects from a pile. Somebody who wants an object gets it from the top. Objects that are only removed
/// disappear from the bottom.</summary>
public sealed partial class ResourcesCargo
{
    const string PuffEffect = "Character_show";
    const float LeaveSeconds = 0.5f;
    const float MoveSeconds = 0.15f;

    Routine? removing;

    /// <summary>Takes the topmost object of an item. From now on, it belongs to the caller.</summary>
    public bool TakeResource(CommonItem resourceType, [NotNullWhen(true)] out ResourceCargoObject? resource) =>
        Take(resourceType, out resource);

    public bool TakeAnyResource([NotNullWhen(true)] out ResourceCargoObject? resource) => Take(null, out resource);

    public void RemoveResource(int count, bool destroy)
    {
        for (; count > 0 && grid is not null && grid.Find(Axis.Y, out var one, out var cell); count--)
            Remove(one, cell, destroy);
    }

    public bool RemoveResource(CommonItem resource, bool destroy)
    {
        if (grid is null || !grid.Find(Axis.Y, out var one, out var cell, resource))
            return false;
        Remove(one, cell, destroy);
        return true;
    }

    /// <summary>Removes an item, which flies to a point in the world.</summary>
    public bool RemoveResourceAndTween(CommonItem resource, Vector3 targetPos, bool destroy)
    {
        if (grid is null || !grid.Find(Axis.Y, out var one, out var cell, resource))
            return false;
        one.MoveToCurved(targetPos, transform.Rotation, LeaveSeconds, hideViews);
        if (destroy)
            one.sceneObject.Destroy(LeaveSeconds);
        Remove(one, cell, destroy: false);
        return true;
    }

    public void RemoveAllResources()
    {
        if (grid is null)
            return;
        while (grid.Find(Axis.Y, out var one, out var cell))
        {
            one.Destroy();
            grid[cell] = null;
            onResourceRemove?.Invoke();
        }
        CheckSlotsChanges();
        CheckDestroyOnRemove();
    }

    /// <summary>Called when something else has taken an object from the pile, such as the hero.</summary>
    public void RemoveResourceFromArray(ResourceCargoObject obj)
    {
        if (grid?.FindCellOf(obj, out var cell) == true)
            Remove(obj, cell, destroy: false);
    }

    /// <summary>Removes the last object in a cloud of dust.</summary>
    public void RemoveLastResourceWithFX()
    {
        if (grid is null || !grid.Find(Axis.Y, out var one, out var cell, isLast: true))
            return;
        if (RootDatabase.Get<ParticleDictionaryAsset>() is { } effects)
            effects[PuffEffect].Spawn(GetResourcePosition(cell), Quaternion.Identity).transform.LocalScale /= 3;
        one.Destroy();
        grid[cell] = null;
        CheckSlotsChanges();
        CheckDestroyOnRemove();
    }

    /// <summary>Removes one object every <paramref name="tick"/> seconds, until
    /// <see cref="StopRemoveResourcesPerTick"/> is called.</summary>
    public void RemoveResourcePerTick(float tick)
    {
        StopRemoveResourcesPerTick();
        removing = StartRoutine(Steps());

        IEnumerator<Wait> Steps()
        {
            while (true)
            {
                yield return Wait.Seconds(tick);
                RemoveLastResourceWithFX();
            }
        }
    }

    public void StopRemoveResourcesPerTick() => removing?.Stop();

    /// <summary>Updates the pile after something else has removed an object from it.</summary>
    public void OnElementRemoved() => this.DelayCall(0.01f, () =>
    {
        CheckSlotsChanges();
        CheckDestroyOnRemove();
        onElementRemoved?.Invoke();
    });

    public void MoveResourceInsideCargo(Cell currentPos, Cell newPos)
    {
        var one = grid![currentPos]!;
        grid[currentPos] = null;
        grid[newPos] = one;
        one.MoveTo(GetResourcePosition(newPos), one.transform.Rotation, MoveSeconds);
        one.HeightYNormalize = newPos.y;
        onMoveInsideCargo?.Invoke();
    }

    bool Take(CommonItem? wanted, [NotNullWhen(true)] out ResourceCargoObject? taken)
    {
        taken = null;
        if (grid is null || !grid.Find(Axis.Z, out taken, out var cell, wanted, isLast: true))
            return false;
        grid[cell] = null;
        CheckSlotsChanges();
        return true;
    }

    void Remove(ResourceCargoObject one, Cell cell, bool destroy)
    {
        if (destroy)
            one.Destroy();
        grid![cell] = null;
        CheckSlotsChanges();
        CheckDestroyOnRemove();
        onResourceRemove?.Invoke();
    }
}
