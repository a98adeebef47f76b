namespace Dunefall.Game.Interface;

/// A part of a display that only comes and goes; somebody else fills it.
public sealed class UIPanel : UIElement;
