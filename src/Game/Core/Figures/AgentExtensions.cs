using Dunefall.Engine.Navigation;

namespace Dunefall.Game.Core.Figures;

public static class AgentExtensions
{
    /// <summary>Returns true when the agent stands at its destination, or as near to it as it could get.</summary>
    public static bool IsReached(this NavigationAgent agent) => agent.IsReached(agent.stoppingDistance);

    public static bool IsReached(this NavigationAgent agent, float distance) =>
        agent.IsOnMesh && agent.RemainingDistance <= distance
            && (!agent.HasPath || agent.Velocity.LengthSquared() == 0);
}
