using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Running;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

/// <summary>Lets a villager who stands before a door walk in, stay out of sight and come back after this many seconds.
/// Only his figure is hidden, so that he isn't missing in a save that is written in the meantime.</summary>
public sealed class StayIndoors(VillagerMind me, float seconds, string walk = "Stroll", float speed = 1.4f) : TreeTask
{
    const float DepthMetres = 1.1f;
    const float FadeSeconds = 0.15f;

    Vector3 doorstep;
    Vector3 inwards;
    float passed;

    protected override void Begin()
    {
        passed = 0;
        if (me.Path is not [.., var before, var last])
        {
            Fail();
            return;
        }
        doorstep = me.transform.Position;
        inwards = Vector3.Normalize((last - before) with { Y = 0 });
        me.agent.updatePosition = me.agent.updateRotation = false;
        me.emotions.SetEmotion(EmotionType.None);
        me.animator.CrossFade(walk, FadeSeconds);
    }

    protected override void Go()
    {
        passed += GameTime.deltaTime;
        if (passed >= seconds)
        {
            Succeed();
            return;
        }
        float way = MathF.Min(passed, seconds - passed) * speed;
        me.transform.Position = doorstep + inwards * MathF.Min(way, DepthMetres);
        var ahead = Angles.Look(passed < seconds / 2 ? inwards : -inwards);
        me.transform.Rotation =
            Angles.RotateTowards(me.transform.Rotation, ahead, me.agent.angularSpeed * GameTime.deltaTime);
        SetSeen(way < DepthMetres);
    }

    protected override void End(bool wasInterrupted)
    {
        if (passed == 0)
            return;
        me.transform.Position = doorstep;
        me.agent.updatePosition = me.agent.updateRotation = true;
        SetSeen(true);
        me.animator.CrossFade("Movement", FadeSeconds);
    }

    void SetSeen(bool isSeen)
    {
        if (me.animator.sceneObject.ActiveSelf == isSeen)
            return;
        me.animator.sceneObject.SetActive(isSeen);
        me.speech?.sceneObject.SetActive(isSeen);
    }
}
