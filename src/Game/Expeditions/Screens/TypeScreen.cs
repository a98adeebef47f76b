namespace Dunefall.Game.Expeditions.Screens;

/// <summary>The faces of <see cref="UIExpeditionPopup"/>.</summary>
public enum TypeScreen
{
    /// <summary>On the map, before a journey.</summary>
    Enter = 0,

    /// <summary>On a journey, before the way home.</summary>
    Leave = 1,

    /// <summary>The same, when a visit of the story is done.</summary>
    Complete = 2,
}
