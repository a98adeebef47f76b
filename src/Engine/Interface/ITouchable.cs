using System.Numerics;
using Dunefall.Engine.Input;

namespace Dunefall.Engine.Interface;

/// <summary>A component that answers touches that begin on its rectangle, until they end.</summary>
public interface ITouchable
{
    bool CanBeTouched { get; }

    /// <summary>The point is in the rectangle's own frame.</summary>
    void OnTouch(TouchPhase phase, Vector2 point, bool isInside);
}
