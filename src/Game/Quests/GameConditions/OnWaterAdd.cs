using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when an amount of water has flowed into the basin during the step, or is already in it when the
/// step begins.</summary>
public sealed class OnWaterAdd : Condition, IConditionProgressCount, IConditionPlace
{
    public required WaterCollector waterCollector;
    public int waterNeed;

    public int currentCount { get; private set; }
    public int maxCount => waterNeed;

    public override void InitCondition(SceneObject owner)
    {
        Show(waterCollector.WaterCargoCount >= waterNeed ? waterNeed : SavedCount);
        if (!IsDone)
            waterCollector.OnAddWater += Count;
    }

    public override void OnDisable() => waterCollector.OnAddWater -= Count;

    /// <summary>Leads the hero to the pump.</summary>
    public Place? Place =>
        new(waterCollector.GetActivePump?.WorkSlot ?? waterCollector.transform) { IsExact = true };

    /// <summary>Adds new water. Water that villagers drink in the meantime isn't subtracted.</summary>
    void Count(int added)
    {
        if (added > 0)
            Show(currentCount + added);
    }

    void Show(int count)
    {
        currentCount = SavedCount = count;
        Progress = (float)currentCount / waterNeed;
        if (currentCount >= waterNeed)
            CompleteCondition();
    }
}
