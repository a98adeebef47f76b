using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Moving;

/// <summary>Leaves the line of people, so that the others can move up.</summary>
public sealed class ExitQueue(VillagerMind me) : TreeTask
{
    /// <summary>Seconds until the villager's place in the line becomes free. The task itself ends at once.</summary>
    public float exitDelay;
    public bool failureIfNotFirstInQueue;

    protected override void Begin()
    {
        if (me.queue is null)
            me.Report("Queue is null. There is no line of people here to leave.");
        if (me.queue is not { } line || failureIfNotFirstInQueue && line.Contains(me.Agent)
            && !line.IsNpcFirstInQueue(me.Agent))
        {
            Fail();
            return;
        }
        if (exitDelay > 0)
            Tweening.CallAfter(exitDelay, () => line.ExitQueue(me.Agent));
        else
            line.ExitQueue(me.Agent);
        Succeed();
    }
}
