namespace Dunefall.Game.Expeditions.Screens;

/// <summary>The forms of <see cref="UIExpeditionPopup"/>.</summary>
public enum TypeScreen
{
    /// <summary>Shown on the map before a journey.</summary>
    Enter = 0,

    /// <summary>Shown on a journey before the hero goes home.</summary>
    Leave = 1,

    /// <summary>Shown instead of <see cref="Leave"/> when a journey of the story is complete.</summary>
    Complete = 2,
}
