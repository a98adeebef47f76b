using Dunefall.Engine.Scenes;
using Dunefall.Game.Core;

namespace Dunefall.Game.Villagers.Life;

/// <summary>Removes what lay over a villager who was freed in an earlier game.</summary>
[ExecutionOrder(Turn.Villagers + 1)]
public sealed class DisableNPCBO : Component
{
    protected override void OnCreate()
    {
        if (Get<VillagerState>()!.Action == ActionType.NeedHelp)
            return;
        foreach (var resource in Get<VillagerMind>()!.TargetResource)
            resource.sceneObject.Destroy();
    }
}
