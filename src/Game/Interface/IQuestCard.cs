namespace Dunefall.Game.Interface;

/// <summary>The card of the current step, which leaves while something else needs its place.</summary>
public interface IQuestCard
{
    /// <summary>Whether any of the card is on the screen.</summary>
    bool IsThere { get; }

    /// <summary>True while the player still has to read a new card, or sees the tick of a finished step.</summary>
    bool IsInUse { get; }

    void HideOnCameraTween(bool active);
}
