using Dunefall.Engine.Running;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Production;

/// <summary>Saves and loads the objects on a pile.</summary>
public sealed partial class ResourcesCargo
{
    public sealed class ResourcesCargoSaveData
    {
        public List<ResourceSlot> slots = [];
        public bool resourcesGenerated;
        public int thrown;
    }

    public sealed class ResourceSlot
    {
        public string resource = "";
        public Cell pos;
    }

    /// <summary>Saved objects in layers that the pile doesn't have yet. They are added when the pile's owner has been
    /// loaded and has made the pile larger.</summary>
    List<ResourceSlot> pending = [];
    bool onStartGenerated;

    public object? Save()
    {
        if (!save)
            return null;
        var data = new ResourcesCargoSaveData { resourcesGenerated = onStartGenerated, thrown = ThrownCount };
        for (int i = 0; i < grid?.Size.Volume; i++)
            if (grid.Size.Nth(i, Axis.Y) is var cell && grid[cell] is { } one)
                data.slots.Add(new() { resource = one.Data.name, pos = cell });
        data.slots.AddRange(pending);
        return data;
    }

    public void Load()
    {
        if (!save)
            return;
        if (this.LoadData(out ResourcesCargoSaveData? data))
        {
            onStartGenerated = data.resourcesGenerated;
            ThrownCount = data.thrown;
            pending = data.slots;
            PlacePending();
            if (debug)
                Log.Message(
                    $"The save holds {data.slots.Count} pieces, and {GetOccupiedSlotsCount()} lie on the pile", this);
        }
        IsLoaded = true;
        OnLoad?.Invoke();
    }

    void PlacePending()
    {
        if (pending.Count == 0)
            return;
        var slots = pending;
        pending = slots.FindAll(slot => !maxResources.Contains(slot.pos));
        foreach (var slot in slots)
            if (maxResources.Contains(slot.pos))
                Place(slot);
    }

    /// <summary>Adds a saved object. An error is logged, so that it doesn't stop the objects after this one.</summary>
    void Place(ResourceSlot slot)
    {
        try
        {
            if (RootDatabase.Get<InventoryRoot>()!.FindElement(slot.resource, out var item))
                AddResource((CommonItem)item, slot.pos, startScale: false);
        }
        catch (Exception error)
        {
            var at = slot.pos;
            var size = maxResources;
            Log.Error($"A saved piece of {slot.resource} is left out: it can't lie at {at.x}, {at.y}, {at.z} "
                + $"on a pile of {size.x} × {size.y} × {size.z}. {error}", this);
        }
    }
}
