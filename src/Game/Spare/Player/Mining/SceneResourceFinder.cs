using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Game.Spare.Player.Mining;

/// <summary>Lists what the resources of a scene can give.</summary>
public sealed class SceneResourceFinder : Component
{
    public sealed class ResourceSlot
    {
        public required InventoryElement? item;
        public required int count;

        /// <summary>Resources that give the item.</summary>
        public required List<SceneObject> go;
    }

    readonly List<ResourceSlot> slots = [];

    /// <summary>Limits the search to these objects and their children. If the list is empty, the whole scene is
    /// searched, including inactive objects.</summary>
    public List<SceneObject> onlyFindGO = [];

    public List<ResourceSlot> GetAllResources()
    {
        FindAllResources();
        return slots;
    }

    public void FindAllResources()
    {
        slots.Clear();
        foreach (var resource in FindExtractableResources())
        {
            if (resource.Get<DropFromConfig>() is { } table)
                foreach (var one in table.dropConfig.GetReqDrop(resource.ReqLvl).items)
                    AddOrUpdateSlot(
                        new ResourceSlot { item = one.item, count = one.count, go = [resource.sceneObject] });
            else if (resource.Get<ResourceDrops>() is { } drops)
                AddOrUpdateSlot(new ResourceSlot
                {
                    item = resource.element, count = drops.totalDropCount, go = [resource.sceneObject]
                });
        }
    }

    public List<ExtractableResource> FindExtractableResources()
    {
        if (onlyFindGO.Count == 0)
            return SceneManager.FindAll<ExtractableResource>(includeInactive: true);
        var found = new List<ExtractableResource>();
        foreach (var one in onlyFindGO)
            one.CollectInChildren(found);
        return found;
    }

    public void AddOrUpdateSlot(ResourceSlot slot)
    {
        if (slots.Find(one => ReferenceEquals(one.item, slot.item)) is not { } known)
        {
            slots.Add(slot);
            return;
        }
        known.count += slot.count;
        foreach (var one in slot.go)
            if (!known.go.Contains(one))
                known.go.Add(one);
    }
}
