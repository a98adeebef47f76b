using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Game.DevTools;

/// <summary>Shows how many resources of each kind can be mined in the current place.</summary>
public sealed class ResourcesDebugInfo : Component
{
    public readonly record struct ResourceDebugInfo(InventoryElement item, int hasCount);

    public required Label label;

    public IReadOnlyList<ResourceDebugInfo> resourceDebugInfos { get; private set; } = [];
    public IReadOnlyList<ExtractableResource> extractableResources { get; private set; } = [];

    protected override void OnEnable() => UpdateInfo();

    public void UpdateInfo()
    {
        extractableResources = World.actualWorld is { IsDestroyed: false } world
            ? world.GetAllInChildren<ExtractableResource>()
            : [];
        resourceDebugInfos =
        [
            .. from one in extractableResources
                where one.Item is not null group one by one.Item into same select new ResourceDebugInfo(same.Key,
                same.Count()),
        ];
        label.text = string.Join("   ", resourceDebugInfos.Select(static one => $"{one.item.name} {one.hasCount}"));
    }
}
