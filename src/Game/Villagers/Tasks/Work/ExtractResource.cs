using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Work;

/// <summary>Strikes the resource that the villager has found until it is used up. Other people can't push him away from
/// it.</summary>
public sealed class ExtractResource(VillagerMind me) : TreeTask
{
    protected override void Begin()
    {
        me.Agent.updatePosition = false;
        me.Extraction.SetTarget(me.resource);
        me.Extraction.PlayExtract();
    }

    protected override void Go()
    {
        if (me.Extraction.Resource is null or { IsDestructed: true })
            Succeed();
    }

    protected override void End(bool wasInterrupted)
    {
        me.Agent.updatePosition = true;
        me.Extraction.Stop();
    }
}
