using System.Numerics;
using Dunefall.Engine.Navigation;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.StateMachines;

namespace Dunefall.Content.Playground.GuardHen;

/// <summary>To and fro, as far ahead as behind.</summary>
sealed class PartrolAction : Action
{
    const float Away = 3;
    const float Near = 0.3f;

    NavigationAgent agent = null!;
    Vector3[] points = [];
    int next;

    protected override void Awake(IDiNode node)
    {
        agent = node.Get<NavigationAgent>()!;
        var here = agent.transform.Position;
        var ahead = agent.transform.Forward * Away;
        points = [here - ahead, here + ahead];
    }

    protected override void Enter()
    {
        next = 0;
        agent.SetDestination(points[next]);
    }

    protected override void Update()
    {
        if (agent.RemainingDistance >= Near)
            return;
        next = (next + 1) % points.Length;
        agent.SetDestination(points[next]);
    }

    protected override void Exit() => agent.ResetPath();
}
