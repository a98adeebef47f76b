namespace Dunefall.Engine.Interface;

/// Something larger than what is seen of it. It takes over the touch when a finger drags one of its buttons.
public interface IDraggable : ITouchable;
