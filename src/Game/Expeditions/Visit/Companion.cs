using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Places;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Expeditions.Visit;

/// <summary>Whoever follows the hero on a journey goes home with him, and isn't found there again.</summary>
public sealed class Companion : Component
{
    VillagerState state = null!;

    protected override void OnCreate() => state = Get<VillagerState>()!;
    protected override void OnEnable() => WayHome.OnLeave += GoAlong;
    protected override void OnDisable() => WayHome.OnLeave -= GoAlong;

    protected override void OnStart()
    {
        if (state.Action > ActionType.FollowPlayer)
            sceneObject.SetActive(false);
    }

    void GoAlong()
    {
        if (state.Action != ActionType.FollowPlayer)
            return;
        state.SetActionType(ActionType.SettleInVillage);
        state.ForceSave();
        sceneObject.SetActive(false);
    }
}
