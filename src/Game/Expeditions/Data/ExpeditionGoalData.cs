using Dunefall.Engine.Interface;

namespace Dunefall.Game.Expeditions.Data;

/// <summary>The goal of a journey.</summary>
public sealed class ExpeditionGoalData
{
    public string GoalName = "";
    public string GoalNameLocalizationKey = "";
    public Sprite? Icon;

    /// <summary>Number of steps of the journey, shown on the map.</summary>
    public int questsCount;

    /// <summary>Completes the goal as soon as all treasures are found.</summary>
    public bool checkByTreasures;
    public ExpeditionTreasureType[] Treasures = [];

    /// <summary>The parts of a goal with several treasures, one for each.</summary>
    public ExpeditionGoalData[] Parts = [];

    public int questsCompleteCount;
    public bool IsComplete;

    public bool IsMissing => Array.Exists(Treasures, static one => !one.IsComplete);

    /// <summary>Completes the goal and all its treasures that can't be found separately.</summary>
    public void SetComplete()
    {
        IsComplete = true;
        foreach (var treasure in Treasures)
            if (!treasure.CanBeCompleteWithouGoal)
                treasure.SetComplete();
    }
}
