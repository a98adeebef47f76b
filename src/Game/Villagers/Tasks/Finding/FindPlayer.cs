using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Finding;

public sealed class FindPlayer(VillagerMind me) : TreeTask
{
    protected override void Begin()
    {
        me.Player ??= DiNodeExternal.Get<PlayerRoot>();
        if (me.Player is not null)
        {
            Succeed();
            return;
        }
        Log.Error("Player is null. There is no hero in this scene to look for.", me);
        Fail();
    }
}
