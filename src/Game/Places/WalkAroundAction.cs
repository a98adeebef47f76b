using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Places;

/// <summary>Lets a character stroll around a place, with a short rest after each walk. He stands still while there is
/// no place for him.</summary>
public sealed class WalkAroundAction(Func<WalkPoint?> place) : Motion.StateMachines.Action
{
    const float SecondsToRest = 3;

    NavigationAgent agent = null!;
    float rest;

    protected override void Awake(IDiNode node) => agent = node.Get<NavigationAgent>()!;

    protected override void Enter() => rest = 0;

    protected override void Update()
    {
        if (agent.HasPath || (rest -= GameTime.deltaTime) > 0 || place() is not { } ground)
            return;
        rest = SecondsToRest;
        agent.SetDestination(ground.GetRandomPointInRadius());
    }

    protected override void Exit() => agent.ResetPath();
}
