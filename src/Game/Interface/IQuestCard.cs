namespace Dunefall.Game.Interface;

/// <summary>The card of the current step, which leaves while something else needs its place.</summary>
public interface IQuestCard
{
    /// <summary>Whether any of the card is on the screen.</summary>
    bool IsThere { get; }

    /// <summary>True while the card shows an open step and the player has had time to read it.</summary>
    bool IsRead { get; }

    /// <summary>Tells the card whether something else needs its place, such as a camera flight. It leaves then, and
    /// returns afterwards.</summary>
    void HideOnCameraTween(bool active);
}
