using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Work;

/// Nothing lies over him any more.
public sealed class IsExtractableObjectBroken(VillagerMind me) : Check
{
    public override bool IsSo() => me.TargetResource.TrueForAll(static one => one.IsDestroyed || one.IsDestructed);
}
