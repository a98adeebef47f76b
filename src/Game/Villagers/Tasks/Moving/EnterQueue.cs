using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Figures;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Moving;

/// <summary>Stands in line until it is his turn. He stays in it: let <see cref="ExitQueue"/> follow whatever
/// happens.</summary>
public sealed class EnterQueue(VillagerMind me) : TreeTask
{
    const float PlaceSize = 0.5f;
    const float SecondsToTurn = 0.2f;
    const float SecondsToStay = 0.2f;

    bool isStaying;
    float stayDuration;

    protected override void Begin()
    {
        stayDuration = 0;
        if (me.Queue is null)
            Fail();
        else
            me.Queue.EnterQueue(me.agent);
    }

    protected override void Go()
    {
        var place = me.Queue!.GetPointInQueue(me.agent);
        if (!me.GoTo(place.Position))
        {
            Fail();
            return;
        }
        SetStaying(me.IsWithin(place.Position, PlaceSize), place);
        if (me.Queue.IsNpcFirstInQueue(me.agent) && me.agent.IsReached() && stayDuration > SecondsToStay)
            Succeed();
    }

    protected override void End(bool wasInterrupted)
    {
        if (isStaying)
            SetStaying(false, me.transform);
        me.Stay();
        if (State != TaskState.Succeeded)
            me.Queue?.ExitQueue(me.agent);
    }

    void SetStaying(bool stays, Transform place)
    {
        stayDuration = stays ? stayDuration + GameTime.deltaTime : 0;
        if (stays == isStaying)
            return;
        isStaying = stays;
        me.agent.updateRotation = !stays;
        if (stays)
            me.transform.TweenRotate(place.EulerAngles, SecondsToTurn);
        else
            Tweening.KillOf(me.transform);
    }
}
