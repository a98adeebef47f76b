using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>So much water comes into the basin while the step runs, or is there already.</summary>
public sealed class OnWaterAdd : Condition, IConditionProgressCount, IConditionPlace
{
    public required WaterCollector waterCollector;
    public int waterNeed;

    public int currentCount { get; private set; }
    public int maxCount => waterNeed;

    public override void InitCondition(SceneObject owner)
    {
        if (waterCollector.WaterCargoCount >= waterNeed)
            CompleteCondition();
        else
            waterCollector.OnAddWater += Count;
    }

    public override void OnDisable() => waterCollector.OnAddWater -= Count;

    /// <summary>Where one pumps.</summary>
    public Vector3? FindPlace(Vector3 hero) =>
        (waterCollector.GetActivePump?.WorkSlot ?? waterCollector.transform).Position;

    /// <summary>What is drunk in the meantime doesn't count against it.</summary>
    void Count(int added)
    {
        if (added <= 0)
            return;
        currentCount += added;
        Progress = (float)currentCount / waterNeed;
        if (currentCount >= waterNeed)
            CompleteCondition();
    }
}
