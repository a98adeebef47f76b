namespace Dunefall.Game.Interface;

/// <summary>A part of a display that only comes and goes; somebody else fills it.</summary>
public sealed class UIPanel : UIElement;
