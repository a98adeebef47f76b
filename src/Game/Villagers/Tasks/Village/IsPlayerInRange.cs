using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

public sealed class IsPlayerInRange(VillagerMind me, float checkRadius) : Check
{
    public override bool IsSo() => (me.Player ??= DiNodeExternal.Get<PlayerRoot>()) is { } hero && me.IsWithin(hero.transform.Position, checkRadius);
}
