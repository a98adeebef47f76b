using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Spots;

public sealed class InteruptSmartObjectAction(VillagerMind me) : TreeTask
{
    protected override void Begin()
    {
        me.Spots.InteruptCurrentAction();
        Succeed();
    }
}
