namespace Dunefall.Game.Interface;

/// <summary>The counters and buttons on the screen during play. Other screens hide them while they are open.</summary>
public sealed class UIGame : UIElement;
