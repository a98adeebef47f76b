using Dunefall.Game.Upgrades.Timers;

namespace Dunefall.Game.Quests.Panel;

/// A condition for which something has to be made that takes its time.
public interface IConditionWait
{
    /// Runs as long as that is being made, and until it is fetched.
    ProcessTimer? Timer { get; }
}
