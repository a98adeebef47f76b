using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Expeditions.Homecoming;

/// <summary>A villager who comes home with the hero. After the greeting he looks for a bed.</summary>
public sealed class VillagerGuest : Guest
{
    VillagerMind Mind => who.GetInChildren<VillagerMind>(includeInactive: true)!;

    public override void Come(Vector3 from, Vector3 to, float speed)
    {
        who.SetActive(true);
        Mind.Get<BehaviourTree>()!.Enabled = false;
        Mind.Agent.Warp(from);
        Mind.Agent.speed = speed;
        Mind.Agent.SetDestination(to);
    }

    public override void Greet() => Mind.Animator.CrossFade("Wave", 0.2f);

    public override void MoveIn()
    {
        DiNodeExternal.Get<VillageManager>()?.ArriveToVillage(Mind.Root, sendEvents: false);
        Mind.Get<BehaviourTree>()!.Enabled = true;
    }
}
