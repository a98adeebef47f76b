using Dunefall.Engine.Navigation;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// <summary>Leads the hero round people who keep their place, such as those at work, without slowing him down. All
/// others make way for him.</summary>
public sealed class ElbowRoomModificator : MovementModificator
{
    public required NavigationAgent agent;

    public override void PreVelocityUpdate(ref Vector3 velocity)
    {
        if (!groundChecker.IsGrounded())
            return;
        var wanted = velocity with { Y = 0 };
        var past = agent.MakeWay(wanted);
        if (past == wanted)
            return;
        velocity = past with { Y = velocity.Y };
        if (wanted != default && engine.Detour == default)
            engine.Detour = Vector3.Normalize(past);
    }

    public override void AfterVelocityUpdate() { }
}
