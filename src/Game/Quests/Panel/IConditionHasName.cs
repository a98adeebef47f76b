namespace Dunefall.Game.Quests.Panel;

/// A condition about something that has a name, which the step's text may call "[res]".
public interface IConditionHasName
{
    string name { get; }

    /// Of the name in other languages; empty when it has none.
    string localizationKeyResource { get; }
}
