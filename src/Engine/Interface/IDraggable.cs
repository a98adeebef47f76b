namespace Dunefall.Engine.Interface;

/// <summary>A component that answers to a drag, such as a slider or a list of which only a part is visible. A list also
/// takes over the touch when a finger drags one of its buttons.</summary>
public interface IDraggable : ITouchable;
