using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Work;

/// <summary>Strikes the resource that the villager has found until it is used up. Other people can't push him away from
/// it.</summary>
public sealed class ExtractResource(VillagerMind me) : TreeTask
{
    protected override void Begin()
    {
        me.agent.updatePosition = false;
        me.extraction.SetTarget(me.Resource);
        me.extraction.PlayExtract();
    }

    protected override void Go()
    {
        if (me.extraction.Resource is null or { IsDestructed: true })
            Succeed();
    }

    protected override void End(bool wasInterrupted)
    {
        me.agent.updatePosition = true;
        me.extraction.Stop();
    }
}
