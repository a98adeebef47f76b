using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Figures;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// <summary>The hero finds his own way while a story is told.</summary>
public static class LedHero
{
    /// <summary>Until he is there.</summary>
    public static IEnumerator<Wait> Walk(PlayerRoot hero, Vector3 to, float speed)
    {
        var parts = hero.GetInParents<IDiNode>()!;
        var (agent, engine) = (parts.Get<NavigationAgent>()!, parts.Get<MovementEngine>()!);
        float usual = agent.speed;
        engine.Stop();
        // His weight would go on pulling, and he would fall through the ground in the end.
        (engine.disable, agent.updatePosition, agent.speed) = (true, true, speed);
        agent.SetDestination(to);
        yield return Wait.Until(agent.IsReached);
        (engine.disable, agent.updatePosition, agent.speed) = (false, false, usual);
    }
}
