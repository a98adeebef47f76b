using Dunefall.Game.Upgrades.Timers;

namespace Dunefall.Game.Quests.Panel;

/// <summary>A condition for which something has to be made that takes its time.</summary>
public interface IConditionWait
{
    /// <summary>Runs as long as that is being made, and until it is fetched.</summary>
    ProcessTimer? Timer { get; }
}
