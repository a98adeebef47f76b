using Dunefall.Engine.Running;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Places.Spawns;

namespace Dunefall.Game.Expeditions.Goals;

/// <summary>Places the main goal at a suitable spot and adds the steps that belong to it.</summary>
public sealed class DynamicQuest : MainReward
{
    public Template? GoalTemplate;
    public Template? QuestTemplate;

    /// <summary>Direction of the spot, in degrees.</summary>
    public float YRotation;

    /// <summary>Kinds of spots that are suitable. If the list is empty, any spot is.</summary>
    public List<MainGoalSpawnFilter> goalSpawnFilterType = [];

    public override void Init()
    {
        if (GoalTemplate is not null)
            PutGoal(GoalTemplate);
        QuestTemplate?.Spawn((Parent ?? (Component)World.actualWorld!).transform);
    }

    void PutGoal(Template goal)
    {
        if (SceneManager.FindAll<MainGoalSpawn>()
            .Find(one => goalSpawnFilterType.Count == 0 || goalSpawnFilterType.Contains(one.Filter)) is not { } place)
        {
            Log.Error("There is no place that suits the main goal, so the journey has none.");
            return;
        }
        place.transform.EulerAngles = new Vector3(0, YRotation, 0);
        place.SpawnGoal(goal);
    }
}
