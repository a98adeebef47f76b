namespace Dunefall.Game.Expeditions.Screens;

/// The faces of <see cref="UIExpeditionPopup"/>.
public enum TypeScreen
{
    /// On the map, before a journey.
    Enter = 0,

    /// On a journey, before the way home.
    Leave = 1,

    /// The same, when a visit of the story is done.
    Complete = 2,
}
