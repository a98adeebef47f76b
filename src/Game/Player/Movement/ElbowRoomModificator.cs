using Dunefall.Engine.Navigation;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// <summary>Pushes the hero out of villagers who keep their place, such as those at work. All others make way for
/// him.</summary>
public sealed class ElbowRoomModificator : MovementModificator
{
    public required NavigationAgent agent;

    public override void PreVelocityUpdate(ref Vector3 velocity)
    {
        var aside = agent.MakeWay();
        if (aside != default && groundChecker.IsGrounded())
            velocity += aside;
    }

    public override void AfterVelocityUpdate() { }
}
