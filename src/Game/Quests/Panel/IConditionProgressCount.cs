namespace Dunefall.Game.Quests.Panel;

/// A condition that counts, shown as "3/10".
public interface IConditionProgressCount
{
    int currentCount { get; }
    int maxCount { get; }
}
