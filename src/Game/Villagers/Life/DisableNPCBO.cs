using Dunefall.Game.Core;

namespace Dunefall.Game.Villagers.Life;

/// <summary>Removes the rubble that trapped a villager if he was freed in an earlier session.</summary>
[ExecutionOrder(Turn.Villagers + 1)]
public sealed class DisableNPCBO : Component
{
    protected override void OnCreate()
    {
        if (Get<VillagerState>()!.Action == ActionType.NeedHelp)
            return;
        foreach (var resource in Get<VillagerMind>()!.targetResource)
            resource.sceneObject.Destroy();
    }
}
