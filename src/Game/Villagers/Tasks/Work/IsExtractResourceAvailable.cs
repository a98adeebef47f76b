using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Work;

public sealed class IsExtractResourceAvailable(VillagerMind me) : Check
{
    public override bool IsTrue() => Is(me.resource);

    public static bool Is(ExtractableResource? resource) =>
        resource is { IsDestroyed: false, IsDestructed: false, IsLockExtracion: false, IsCantBreak: false };
}
