using System;
using Dunefall.Engine.Interface;

namespace Dunefall.Game.Expeditions.Data;

/// <summary>Why the hero goes there.</summary>
public sealed class ExpeditionGoalData
{
    public string GoalName = "";
    public string GoalNameLocalizationKey = "";
    public Sprite? Icon;

    /// <summary>How many steps the visit has, for the map.</summary>
    public int questsCount;

    /// <summary>It is reached when all treasures are found.</summary>
    public bool checkByTreasures;
    public ExpeditionTreasureType[] Treasures = [];

    /// <summary>A goal of its own for each of several treasures.</summary>
    public ExpeditionGoalData[] Parts = [];

    public int questsCompleteCount;
    public bool IsComplete;

    public bool IsMissing => Array.Exists(Treasures, static one => !one.IsComplete);

    /// <summary>With it are found the treasures that nobody finds on his own.</summary>
    public void SetComplete()
    {
        IsComplete = true;
        foreach (var treasure in Treasures)
            if (!treasure.CanBeCompleteWithouGoal)
                treasure.SetComplete();
    }
}
