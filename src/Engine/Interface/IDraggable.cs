namespace Dunefall.Engine.Interface;

/// <summary>Something larger than what is seen of it. It takes over the touch when a finger drags one of its
/// buttons.</summary>
public interface IDraggable : ITouchable;
