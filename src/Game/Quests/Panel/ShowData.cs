namespace Dunefall.Game.Quests.Panel;

/// <summary>The requirements, counters and waiting times that the quest panel shows with a step.</summary>
public sealed class ShowData
{
    public List<IRequirement> requirements = [];
    public List<IConditionProgressCount> progressCounts = [];
    public List<IConditionWait> waits = [];

    /// <summary>Whether the player had reached the goals before the step began.</summary>
    public bool isReached;
}
