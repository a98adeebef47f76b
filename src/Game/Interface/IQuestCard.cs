namespace Dunefall.Game.Interface;

/// <summary>The card of the current step, which leaves while something else needs its place.</summary>
public interface IQuestCard
{
    /// <summary>Whether any of the card is on the screen.</summary>
    bool IsThere { get; }

    /// <summary>True while the card shows the tick of a finished step.</summary>
    bool IsCelebrating { get; }

    void HideOnCameraTween(bool active);
}
