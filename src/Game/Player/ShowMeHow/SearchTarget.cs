using System.Linq;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>Finds resources that give a certain item when the hero strikes them.</summary>
public static class SearchTarget
{
    public static bool Exists(InventoryElement item) =>
        Array.Exists(World.actualWorld?.extractableResources ?? [], one => Gives(one, item));

    /// <summary>Returns the resources that give an item, nearest first. If <paramref name="needLevel"/> is a tool
    /// level, it returns only those that the tool can break, or all of them if it can break none.</summary>
    public static List<ExtractableResource> SearchAllClosestMineResource(Vector3 position,
        InventoryElement neededResource, int? needLevel = null)
    {
        var found = (World.actualWorld?.extractableResources ?? [])
            .Where(one => Gives(one, neededResource))
            .OrderBy(one => Vector3.DistanceSquared(one.transform.Position, position)).ToList();
        if (needLevel is not { } level)
            return found;
        var tools = Tools;
        var within = found.FindAll(one => level >= Math.Max(one.ReqLvl, tools?.GetResourceNeededLevel(one) ?? 0));
        return within.Count > 0 ? within : found;
    }

    /// <summary>Returns whether one of the hero's tools can break a resource.</summary>
    public static bool CanBreak(CharacterInventory hero, ExtractableResource one) =>
        Tools?.IsResourceRequrimentPassed(hero, one) != false;

    /// <summary>Returns whether a thing is usually struck with a tool. What was lent to the hero in place of his
    /// pickaxe strikes the same things.</summary>
    internal static bool IsMadeFor(EquipmentItem tool, ExtractableResource thing) =>
        Tools is { } tools && tools.GetResourceNeededTool(thing) is { } needed
            && (tool == needed || tool == tools.strongest);

    static ResourcesToolsRequirements? Tools => DiNodeExternal.Get<PlayerRoot>()?.Get<BehaviourContainer>()
        ?.GetBehaviour<ExtractionBehaviour>()?.resourcesToolsRequirements;

    static bool Gives(ExtractableResource one, InventoryElement item) =>
        one != null && one.element == item
        && one is { IsDestructed: false, resourceType: ResourceType.Junk, sceneObject.IsActive: true };
}
