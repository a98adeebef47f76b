using Dunefall.Engine.Navigation;
using Dunefall.Game.Core.Registry;
using Action = Dunefall.Game.Motion.StateMachines.Action;

namespace Dunefall.Content.Playground.GuardHen;

/// <summary>Walks to and fro between a point ahead and a point behind.</summary>
sealed class PartrolAction : Action
{
    const float PatrolMetres = 3;
    const float ArrivedMetres = 0.3f;

    NavigationAgent agent = null!;
    Vector3[] points = [];
    int next;

    protected override void Awake(IDiNode node)
    {
        agent = node.Get<NavigationAgent>()!;
        var here = agent.transform.Position;
        var ahead = agent.transform.Forward * PatrolMetres;
        points = [here - ahead, here + ahead];
    }

    protected override void Enter()
    {
        next = 0;
        agent.SetDestination(points[next]);
    }

    protected override void Update()
    {
        if (agent.RemainingDistance >= ArrivedMetres)
            return;
        next = (next + 1) % points.Length;
        agent.SetDestination(points[next]);
    }

    protected override void Exit() => agent.ResetPath();
}
