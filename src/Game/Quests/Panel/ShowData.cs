using System.Collections.Generic;

namespace Dunefall.Game.Quests.Panel;

/// What a step needs and what it counts, shown together with its text.
public sealed class ShowData
{
    public List<IRequirement> requirements = [];
    public List<IConditionProgressCount> progressCounts = [];
}
