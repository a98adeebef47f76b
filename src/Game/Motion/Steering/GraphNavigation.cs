using System.Numerics;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Steering;

/// <summary>Brings an agent to a place that is named anew in every frame, and knows when he is there.</summary>
public sealed class GraphNavigation : Component
{
    public required NavigationAgent agent;

    readonly NavigationPath path = new();
    Vector3 catchedDestination = new(float.NaN);
    bool catchedPathComplete;

    /// <summary>True once he has arrived, however long it is asked.</summary>
    public bool SetDestinationUpdate(Vector3 destination)
    {
        if (Vector3.DistanceSquared(destination, catchedDestination) < 1e-10f)
        {
            if (catchedPathComplete || agent.HasPath)
                return catchedPathComplete;
            agent.ResetPath();
            return catchedPathComplete = true;
        }
        catchedDestination = destination;
        catchedPathComplete = false;
        agent.SetDestination(destination);
        return false;
    }

    /// <summary>Whether a way leads from his feet to the ground there.</summary>
    public bool IsDestinationReachable(Vector3 destination) =>
        NavigationWorld.FindPath(agent.transform.Position, destination, path, agent.areas) && path.IsComplete;
}
