namespace Dunefall.Engine.Interface;

/// <summary>A list of which only a part is visible. It takes over the touch when a
/// finger drags one of its buttons.</summary>
public interface IDraggable : ITouchable;
