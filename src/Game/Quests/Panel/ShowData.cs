using System.Collections.Generic;

namespace Dunefall.Game.Quests.Panel;

/// <summary>What a step needs, what it counts and what it may have to wait for, shown together with its text.</summary>
public sealed class ShowData
{
    public List<IRequirement> requirements = [];
    public List<IConditionProgressCount> progressCounts = [];
    public List<IConditionWait> waits = [];
}
