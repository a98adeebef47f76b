using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Work;

/// <summary>Checks that all the rubble which trapped the villager has been removed.</summary>
public sealed class IsExtractableObjectBroken(VillagerMind me) : Check
{
    public override bool IsTrue() => !me.IsUnderRubble;
}
