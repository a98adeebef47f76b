using Dunefall.Engine.Input;

namespace Dunefall.Engine.Interface;

/// <summary>A component that can be touched. It gets each touch that begins on its
/// rectangle until that touch ends.</summary>
public interface ITouchable
{
    bool CanBeTouched { get; }

    /// <summary>Called in every frame of a touch. The point is relative to the rectangle's pivot.</summary>
    void OnTouch(TouchPhase phase, Vector2 point, bool isInside);
}
