using Dunefall.Engine.Interface;

namespace Dunefall.Game.Expeditions.Data;

/// Why the hero goes there.
public sealed class ExpeditionGoalData
{
    public string GoalName = "", GoalNameLocalizationKey = "";
    public Sprite? Icon;

    /// How many steps the visit has, for the map.
    public int questsCount;

    /// It is reached when all treasures are found.
    public bool checkByTreasures;
    public ExpeditionTreasureType[] Treasures = [];

    public int questsCompleteCount;
    public bool IsComplete;

    /// With it are found the treasures that nobody finds on his own.
    public void SetComplete()
    {
        IsComplete = true;
        foreach (var treasure in Treasures)
            if (!treasure.CanBeCompleteWithouGoal)
                treasure.SetComplete();
    }
}
