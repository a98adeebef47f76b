namespace Dunefall.Game.Interface;

/// <summary>A panel that only shows and hides itself. Other components fill it.</summary>
public sealed class UIPanel : UIElement;
