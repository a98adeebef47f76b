namespace Dunefall.Game.Quests.Panel;

/// <summary>A condition that counts something, shown as "3/10".</summary>
public interface IConditionProgressCount
{
    int currentCount { get; }
    int maxCount { get; }
}
