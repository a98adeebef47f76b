using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Figures;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Moving;

/// <summary>Stands in line until it is the villager's turn. He then still has his place in the line, so this task must
/// always be followed by <see cref="ExitQueue"/>.</summary>
public sealed class EnterQueue(VillagerMind me) : TreeTask
{
    const float PlaceRadiusMetres = 0.5f;
    const float TurnSeconds = 0.2f;
    const float StaySeconds = 0.2f;

    bool isStaying;
    float stayDuration;

    protected override void Begin()
    {
        stayDuration = 0;
        if (me.queue is { } line)
        {
            line.EnterQueue(me.Agent);
            return;
        }
        me.Report("Queue is null. There is no line of people here to wait in.");
        Fail();
    }

    protected override void Go()
    {
        var place = me.queue!.GetPointInQueue(me.Agent);
        bool isThere = me.IsWithin(place.Position, PlaceRadiusMetres);
        // The hero may have pushed the villager out of the line.
        if (!isThere && !me.Agent.HasPath)
            me.Stay();
        if (!me.GoTo(place.Position))
        {
            Fail();
            return;
        }
        SetStaying(isThere, place);
        if (me.queue.IsNpcFirstInQueue(me.Agent) && me.Agent.IsReached() && stayDuration > StaySeconds)
            Succeed();
    }

    protected override void End(bool wasInterrupted)
    {
        if (isStaying)
            SetStaying(false, me.transform);
        me.Stay();
        if (State != TaskState.Succeeded)
            me.queue?.ExitQueue(me.Agent);
    }

    void SetStaying(bool stays, Transform place)
    {
        stayDuration = stays ? stayDuration + GameTime.deltaTime : 0;
        if (stays == isStaying)
            return;
        isStaying = stays;
        me.Agent.updateRotation = !stays;
        if (stays)
            me.transform.TweenRotate(place.EulerAngles, TurnSeconds);
        else
            Tweening.KillOf(me.transform);
    }
}
