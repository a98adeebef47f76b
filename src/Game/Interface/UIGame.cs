namespace Dunefall.Game.Interface;

/// What is on the screen while the game is played. Other screens hide it as long as they are open.
public sealed class UIGame : UIElement;
