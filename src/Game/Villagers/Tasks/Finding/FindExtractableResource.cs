using Dunefall.Game.Player.Mining;
using Dunefall.Game.Villagers.Life;
using Dunefall.Game.Villagers.Tasks.Work;

namespace Dunefall.Game.Villagers.Tasks.Finding;

public sealed class FindExtractableResource(VillagerMind me, ResourceType type, float findRadius, LayerMask findMask)
    : Finder<ExtractableResource>(me, findRadius, findMask)
{
    protected override ExtractableResource? Known { get => Me.resource; set => Me.resource = value; }

    protected override bool Fits(ExtractableResource one) =>
        one.resourceType == type && IsExtractResourceAvailable.Is(one);
}
