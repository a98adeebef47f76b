using Dunefall.Game.Places.Spawns;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when a number of villagers has arrived in the village during the step.</summary>
public sealed class OnAnyVillagerArrived : Condition, ConditionTutorial.IConditionTutorial, IConditionProgressCount
{
    public int needVillagersCount = 1;

    /// <summary>With <see cref="saveArriveCheck"/>: the goal is reached at once unless this villager is on his way with
    /// the hero.</summary>
    public VillagerState? villager;
    public bool saveArriveCheck;

    /// <summary>Looks for the villager who is the main goal of the current journey.</summary>
    public bool findInGeneratedChunk;

    /// <summary>The place that the camera shows when the player asks for the way. When null, the place where newcomers
    /// are received.</summary>
    public Transform? tutorPoint;

    public int currentCount { get; private set; }
    public int maxCount => needVillagersCount;

    public override void InitCondition(SceneObject owner)
    {
        currentCount = SavedCount;
        if (findInGeneratedChunk)
            villager = MainGoalSpawn.Find<VillagerState>();
        if (!saveArriveCheck || villager is { Action: ActionType.FollowPlayer })
            VillageManager.OnAnyVillagerArrived += Count;
        else if (!findInGeneratedChunk)
            CompleteCondition();
    }

    public override void OnDisable() => VillageManager.OnAnyVillagerArrived -= Count;

    public void ShowTutorial() =>
        CameraStaticService.ShowTutorCamera(tutorPoint ?? Node.GetExternal<VillageManager>()!.GetReception()!);

    void Count()
    {
        SavedCount = ++currentCount;
        Progress = (float)currentCount / needVillagersCount;
        if (currentCount < needVillagersCount)
            return;
        VillageManager.OnAnyVillagerArrived -= Count;
        CompleteCondition();
    }
}
