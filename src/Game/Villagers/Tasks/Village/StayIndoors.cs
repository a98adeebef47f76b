using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

/// <summary>Lets a villager who stands before a door walk in, stay out of sight and come back after this many seconds.
/// Only his figure is hidden, unless the village has no room for him outdoors: then he enters his house and stays there
/// until he is called. Fails if he isn't at the door, or somebody else is in the doorway.</summary>
public sealed class StayIndoors(VillagerMind me, float seconds, string walk = "Stroll", float speed = 1.4f) : TreeTask
{
    const float DepthMetres = 1.1f;
    const float FadeSeconds = 0.15f;

    /// <summary>Metres from the door within which somebody who is about to walk in goes first.</summary>
    const float ComingMetres = 2.5f;

    Vector3 doorstep;
    Vector3 inwards;
    float passed;

    /// <summary>Seconds from the beginning until the villager comes out of the door again.</summary>
    float SecondsInside => seconds - DepthMetres / speed;

    static VillagerMind[] Everybody => World.actualWorld?.All<VillagerMind>() ?? [];

    /// <summary>Always true, because a villager who is interrupted turns round in the doorway.</summary>
    public override bool IsPatient => true;

    /// <summary>Returns true while somebody else passes the door at which a villager is.</summary>
    public static bool IsDoorTaken(VillagerMind me)
    {
        foreach (var other in Everybody)
            if (other != me && other.isInDoorway && me.IsWithin(other.transform.Position, 2 * DepthMetres))
                return true;
        return false;
    }

    protected override void Begin()
    {
        passed = 0;
        if (me.path is not [.., var before, var last] || !me.IsWithin(last, DepthMetres) || IsDoorTaken(me))
        {
            Fail();
            return;
        }
        doorstep = me.transform.Position;
        inwards = Vector3.Normalize((last - before) with { Y = 0 });
        me.isInDoorway = true;
        me.Agent.updatePosition = me.Agent.updateRotation = false;
        me.Emotions.SetEmotion(EmotionType.None);
        me.Animator.CrossFade(walk, FadeSeconds);
    }

    protected override void Go()
    {
        float now = passed + GameTime.deltaTime;
        if (now > SecondsInside && !me.isInDoorway && (IsDoorTaken(me) || IsSomebodyComing()))
            return;
        passed = now;
        if (passed >= seconds)
        {
            Succeed();
            return;
        }
        float distance = MathF.Min(passed, seconds - passed) * speed;
        me.transform.Position = doorstep + inwards * MathF.Min(distance, DepthMetres);
        var ahead = Angles.Look(passed < seconds / 2 ? inwards : -inwards);
        me.transform.Rotation =
            Angles.RotateTowards(me.transform.Rotation, ahead, me.Agent.angularSpeed * GameTime.deltaTime);
        me.isInDoorway = distance < DepthMetres;
        SetSeen(me.isInDoorway);
        if (me.isInDoorway || !me.State.IsNeedToGoInsideDorm)
            return;
        // When the villager is called, he walks out at once.
        passed = SecondsInside;
        me.State.EnterDorm();
    }

    /// <summary>Frees the doorway, because the villager may be put somewhere else before he continues.</summary>
    public override void Rest()
    {
        if (me.isInDoorway)
            Interrupt();
    }

    protected override void End(bool wasInterrupted)
    {
        if (passed == 0 && !me.isInDoorway)
            return;
        me.isInDoorway = false;
        me.Agent.updatePosition = me.Agent.updateRotation = true;
        SetSeen(true);
        me.Animator.CrossFade("Movement", FadeSeconds);
    }

    /// <summary>Returns true while somebody else walks up to this door.</summary>
    bool IsSomebodyComing()
    {
        foreach (var other in Everybody)
            if (other != me && other.Agent.HasPath && other.IsWithin(doorstep, ComingMetres)
                && Vector3.Distance(other.Agent.Destination, doorstep) < DepthMetres)
                return true;
        return false;
    }

    void SetSeen(bool isSeen)
    {
        if (me.Animator.sceneObject.ActiveSelf == isSeen)
            return;
        me.Animator.sceneObject.SetActive(isSeen);
        me.Speech?.sceneObject.SetActive(isSeen);
    }
}
