using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Work;

/// <summary>Nothing lies over him any more.</summary>
public sealed class IsExtractableObjectBroken(VillagerMind me) : Check
{
    public override bool IsSo() => me.TargetResource.TrueForAll(static one => one.IsDestroyed || one.IsDestructed);
}
