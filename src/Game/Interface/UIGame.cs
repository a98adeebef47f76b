namespace Dunefall.Game.Interface;

/// <summary>What is on the screen while the game is played. Other screens hide it as long as they are open.</summary>
public sealed class UIGame : UIElement;
