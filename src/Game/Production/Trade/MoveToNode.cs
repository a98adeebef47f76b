using Dunefall.Engine.Navigation;
using Dunefall.Game.Motion.Sequences;

namespace Dunefall.Game.Production.Trade;

public sealed class MoveToNode(Transform target) : AiNode
{
    const float NearMetres = 0.5f;
    const float LeastSeconds = 0.1f;

    NavigationAgent agent = null!;

    protected override void Init() => agent = aiData.Get<Buyer>().agent;

    protected override void OnEnable()
    {
        agent.Enabled = true;
        agent.SetDestination(target.Position);
    }

    protected override void Update(float deltaTime)
    {
        if (runTime > LeastSeconds && agent.RemainingDistance < NearMetres)
            Complete();
    }
}
