using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Figures;
using Dunefall.Game.Places;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Moving;

/// <summary>Follows a character in the row of people behind him, until something interrupts this task.</summary>
public sealed class FollowTargetInChain(VillagerMind me, Func<SceneObject?> target, float speed = 5.5f,
    float followSpace = 1) : TreeTask
{
    const float DegreesPerSecond = 480;

    /// <summary>Metres from the character at which a follower stops while the row leads over the character, because it
    /// changes sides or has no room behind him. To get any closer, the follower would push him along.</summary>
    const float BesideMetres = 1;

    ChainFollowTarget? chain;
    bool isStaying;

    protected override void Begin()
    {
        chain = target()?.GetInChildren<ChainFollowTarget>();
        if (chain is null)
        {
            Fail();
            return;
        }
        chain.AddToChain(me.transform, followSpace);
        me.Agent.speed = speed;
    }

    protected override void Go()
    {
        if (chain!.IsDestroyed)
        {
            Fail();
            return;
        }
        chain.AddToChain(me.transform, followSpace);
        me.Agent.areas = GroundKinds.BehindTheHero;
        chain.GetPositionInChain(me.transform, out var point, out var direction);
        bool isOverCharacter = Vector3.Distance(point, chain.transform.Position) < BesideMetres;
        me.Agent.stoppingDistance = isOverCharacter ? BesideMetres : 0;
        me.GoTo(point);
        SetStaying(me.Agent.IsReached());
        if (isStaying)
            Face(-direction);
    }

    public override void Rest() => Leave();
    protected override void End(bool wasInterrupted) => Leave();

    void Leave()
    {
        SetStaying(false);
        me.Stay();
        me.Agent.areas = GroundKinds.OnFoot;
        me.Agent.stoppingDistance = 0;
        chain?.RemoveFromChain(me.transform);
    }

    void SetStaying(bool stays)
    {
        if (stays != isStaying)
            me.Agent.updateRotation = !stays;
        isStaying = stays;
    }

    void Face(Vector3 direction)
    {
        float wanted = MathF.Atan2(direction.X, direction.Z) * 180 / MathF.PI;
        float most = DegreesPerSecond * GameTime.deltaTime;
        float turn = Angles.Difference(me.transform.EulerAngles.Y, wanted);
        me.transform.EulerAngles = new Vector3(0, me.transform.EulerAngles.Y + Math.Clamp(turn, -most, most), 0);
    }
}
