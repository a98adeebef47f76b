using Dunefall.Engine.Scenes;
using Dunefall.Game.Places.Spawns;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>So many people come into the village while the step runs.</summary>
public sealed class OnAnyVillagerArrived : Condition, ConditionTutorial.IConditionTutorial, IConditionProgressCount
{
    public int needVillagersCount = 1;

    /// <summary>Who counts even if he came before.</summary>
    public VillagerState? villager;
    public bool saveArriveCheck;

    /// <summary>For whom the hero has come on a journey.</summary>
    public bool findInGeneratedChunk;

    /// <summary>Shown to whoever asks: without one where newcomers are led.</summary>
    public Transform? tutorPoint;

    public int currentCount { get; private set; }
    public int maxCount => needVillagersCount;

    public override void InitCondition(SceneObject owner)
    {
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
        currentCount++;
        Progress = (float)currentCount / needVillagersCount;
        if (currentCount < needVillagersCount)
            return;
        VillageManager.OnAnyVillagerArrived -= Count;
        CompleteCondition();
    }
}
