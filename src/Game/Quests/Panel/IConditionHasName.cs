namespace Dunefall.Game.Quests.Panel;

/// <summary>A condition about a thing with a name, which replaces "[res]" in the step's text.</summary>
public interface IConditionHasName
{
    string name { get; }

    /// <summary>Key of the translated name. Empty if there is none.</summary>
    string localizationKeyResource { get; }
}
