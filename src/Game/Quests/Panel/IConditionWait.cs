using Dunefall.Game.Upgrades.Timers;

namespace Dunefall.Game.Quests.Panel;

/// <summary>A condition that waits for something that takes time to make.</summary>
public interface IConditionWait
{
    /// <summary>The timer of the thing in production. It stays until the thing is collected.</summary>
    ProcessTimer? Timer { get; }
}
