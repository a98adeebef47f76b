using Dunefall.Engine.Navigation;

namespace Dunefall.Game.Spare.Motion.Steering;

/// <summary>Leads an agent to a destination that may change in every frame, and tells when the agent has
/// arrived.</summary>
public sealed class GraphNavigation : Component
{
    public required NavigationAgent agent;

    readonly NavigationPath path = new();
    Vector3 cachedDestination = new(float.NaN);
    bool cachedPathComplete;

    /// <summary>Sends the agent to the destination. Call this every frame. Returns true once the agent has arrived, and
    /// from then on as long as the destination stays the same.</summary>
    public bool SetDestinationUpdate(Vector3 destination)
    {
        if (Vector3.DistanceSquared(destination, cachedDestination) < 1e-10f)
        {
            if (cachedPathComplete || agent.HasPath)
                return cachedPathComplete;
            agent.ResetPath();
            return cachedPathComplete = true;
        }
        cachedDestination = destination;
        cachedPathComplete = false;
        agent.SetDestination(destination);
        return false;
    }

    /// <summary>Returns true if a path leads from the agent all the way to the destination.</summary>
    public bool IsDestinationReachable(Vector3 destination) =>
        NavigationWorld.FindPath(agent.transform.Position, destination, path, agent.areas) && path.IsComplete;
}
