namespace Dunefall.Game.Quests.Panel;

/// <summary>A condition about something that has a name, which the step's text may call "[res]".</summary>
public interface IConditionHasName
{
    string name { get; }

    /// <summary>Of the name in other languages; empty when it has none.</summary>
    string localizationKeyResource { get; }
}
