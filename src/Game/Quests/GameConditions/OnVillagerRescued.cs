using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Places;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Somebody has found a home.</summary>
public sealed class OnVillagerRescued : Condition, ConditionTutorial.IConditionTutorial, IConditionProgressCount,
    IConditionPlace
{
    public required VillagerState villager;

    /// <summary>He goes out of sight then, as on a journey.</summary>
    public bool disableOnRescue;

    /// <summary>It is enough that the hero thinks of going home with him.</summary>
    public bool completeOnExit;

    /// <summary>Where he is led: without one to where a bed waits for him.</summary>
    public Transform? tutorPoint;

    public int currentCount => IsDone ? 1 : 0;
    public int maxCount => 1;

    public override void InitCondition(SceneObject owner)
    {
        if (completeOnExit)
            WayHome.OnLeavePopupShow += CompleteCondition;
        if (!villager.sceneObject.ActiveSelf || villager.Action > ActionType.FollowPlayer)
            CompleteCondition();
        else
            villager.OnActionChanged += Look;
    }

    public override void OnDisable()
    {
        villager.OnActionChanged -= Look;
        WayHome.OnLeavePopupShow -= CompleteCondition;
    }

    /// <summary>First to him, as long as he hasn't been freed.</summary>
    Transform? Goal => villager.Action switch
    {
        ActionType.NeedHelp => villager.transform,
        ActionType.FollowPlayer => tutorPoint ?? Node.GetExternal<VillageManager>()?.GetReception(),
        _ => null,
    };

    public void ShowTutorial() => CameraStaticService.ShowTutorCamera(Goal ?? villager.transform);

    public Vector3? FindPlace(Vector3 hero) => Goal?.Position;

    public override void ForceCompleteCondition()
    {
        villager.SetActionType(ActionType.SettleInVillage);
        CompleteCondition();
    }

    void Look(ActionType action)
    {
        if (action != ActionType.Routine)
            return;
        CompleteCondition();
        if (disableOnRescue)
            villager.sceneObject.SetActive(false);
    }
}
