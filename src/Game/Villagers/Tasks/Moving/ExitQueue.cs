using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Moving;

/// <summary>Leaves the line to those behind.</summary>
public sealed class ExitQueue(VillagerMind me) : TreeTask
{
    /// <summary>In seconds; he doesn't wait for it himself.</summary>
    public float exitDelay;
    public bool failureIfNotFirstInQueue;

    protected override void Begin()
    {
        if (me.Queue is not { } line || failureIfNotFirstInQueue && line.Contains(me.agent)
            && !line.IsNpcFirstInQueue(me.agent))
        {
            Fail();
            return;
        }
        if (exitDelay > 0)
            Tweening.CallAnyway(exitDelay, () => line.ExitQueue(me.agent));
        else
            line.ExitQueue(me.agent);
        Succeed();
    }
}
