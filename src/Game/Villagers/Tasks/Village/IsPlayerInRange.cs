using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

public sealed class IsPlayerInRange(VillagerMind me, float checkRadius) : Check
{
    public override bool IsTrue()
    {
        if (me.Player is null && DiNodeExternal.TryGet(out PlayerRoot? hero))
            me.Player = hero;
        return me.Player is { } player && me.IsWithin(player.transform.Position, checkRadius);
    }
}
