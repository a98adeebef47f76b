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
    /// <summary>So much longer than on a straight way it may take him.</summary>
    const float Patience = 2;

    /// <summary>Until he is there, whatever stands in his way.</summary>
    public static IEnumerator<Wait> Walk(PlayerRoot hero, Vector3 to, float speed)
    {
        var parts = hero.GetInParents<IDiNode>()!;
        var (agent, engine) = (parts.Get<NavigationAgent>()!, parts.Get<MovementEngine>()!);
        float usual = agent.speed;
        engine.Stop();
        // His weight would go on pulling, and he would fall through the ground in the end.
        (engine.disable, agent.updatePosition, agent.speed) = (true, true, speed);
        agent.SetDestination(to);
        double latest = GameTime.time + Patience * (1 + Vector3.Distance(hero.transform.Position, to) / speed);
        yield return Wait.Until(() => agent.IsReached() || GameTime.time > latest);
        hero.transform.Position = to;
        (engine.disable, agent.updatePosition, agent.speed) = (false, false, usual);
    }
}
