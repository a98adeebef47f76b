namespace Dunefall.Game.Quests.Panel;

/// A condition about something that has a name, which the step's text may call "[res]".
public interface IConditionHasName
{
    string name { get; }
}
