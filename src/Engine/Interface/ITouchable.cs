using System.Numerics;
using Dunefall.Engine.Input;

namespace Dunefall.Engine.Interface;

/// A component that answers touches that begin on its rectangle, until they end.
public interface ITouchable
{
    bool CanBeTouched { get; }

    /// The point is in the rectangle's own frame.
    void OnTouch(TouchPhase phase, Vector2 point, bool isInside);
}
