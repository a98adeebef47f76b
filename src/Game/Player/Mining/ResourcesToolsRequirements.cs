using Dunefall.Engine.Assets;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Player.Mining;

/// <summary>Lists which tool each kind of resource needs. A kind that isn't listed can be mined with bare
/// hands.</summary>
public sealed class ResourcesToolsRequirements : ConfigurationAsset
{
    /// <summary>The tool that all copies of some templates need. Tool levels count from 1; level 0 means that no tool
    /// is needed.</summary>
    public sealed record Requirement(EquipmentItem? NeededTool, int NeededToolLevel, params Template[] resources)
    {
        internal static readonly Requirement None = new(null, 0);

        readonly string[] keys =
            Array.ConvertAll(resources, static template => ExtractableResource.KeyOf(template.Name));

        public bool IsRequrimentPassed(EquipmentItemSlot tool) => IsReached(tool, NeededToolLevel);

        internal bool Covers(ExtractableResource resource) => Array.IndexOf(keys, resource.uniqueKey) >= 0;
    }

    public Requirement[] requirements = [];

    /// <summary>Tool that breaks everything that the listed tools can break at any level. The hero has it only for a
    /// while.</summary>
    public EquipmentItem? strongest;

    public bool HasResourceRequirement(ExtractableResource resource) => TryGetResourceRequriment(resource, out _);

    /// <summary>Returns the first requirement that covers the resource, or an empty one.</summary>
    public Requirement FindResourceRequirement(ExtractableResource resource)
    {
        foreach (var one in requirements)
            if (one.Covers(resource))
                return one;
        return Requirement.None;
    }

    public bool TryGetResourceRequriment(ExtractableResource resource, out Requirement requirement)
    {
        requirement = FindResourceRequirement(resource);
        return !ReferenceEquals(requirement, Requirement.None);
    }

    public EquipmentItem? GetResourceNeededTool(ExtractableResource resource) =>
        FindResourceRequirement(resource).NeededTool;

    public int GetResourceNeededLevel(ExtractableResource resource) =>
        resource.ReqLvl != -1 ? resource.ReqLvl : FindResourceRequirement(resource).NeededToolLevel;

    /// <summary>Returns whether the tool in the character's hand can break the resource.</summary>
    public bool IsResourceRequrimentPassed(CharacterEquipment equipment, ExtractableResource resource)
    {
        if (!NeedsTool(resource, out var requirement) || strongest is { } lent && equipment.HasSlot(lent))
            return true;
        return IsPassed(requirement, requirement.NeededTool is { } tool ? equipment.GetSlot(tool) : null, resource);
    }

    /// <summary>Returns whether a tool in the character's bag can break the resource.</summary>
    public bool IsResourceRequrimentPassed(CharacterInventory inventory, ExtractableResource resource)
    {
        if (!NeedsTool(resource, out var requirement) || strongest is { } lent && inventory.Collection.HasSlot(lent))
            return true;
        EquipmentItemSlot? owned = null;
        if (requirement.NeededTool is { } tool)
            inventory.Collection.GetSlot(tool, out owned);
        return IsPassed(requirement, owned, resource);
    }

    bool NeedsTool(ExtractableResource resource, out Requirement requirement) =>
        TryGetResourceRequriment(resource, out requirement) && requirement.NeededToolLevel > 0 && resource.ReqLvl != 0;

    /// <summary>Returns whether a tool is good enough. The resource's own level, which may rise while it breaks, takes
    /// precedence over the table's.</summary>
    static bool IsPassed(Requirement requirement, EquipmentItemSlot? tool, ExtractableResource resource) =>
        tool is not null && IsReached(tool, resource.ReqLvl >= 0 ? resource.ReqLvl : requirement.NeededToolLevel);

    static bool IsReached(EquipmentItemSlot tool, int level) => tool.TierLevel + 1 >= level;
}
