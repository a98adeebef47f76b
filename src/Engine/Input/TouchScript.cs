using System.Numerics;

namespace Dunefall.Engine.Input;

/// Fingers and keys moved by code instead of by a player: <c>Touches.Script.Press(point)</c>, then <c>Release()</c>.
/// What it says counts from the next frame on.
public sealed class TouchScript
{
    public void Press(Vector2 point, int finger = 0) { }
    public void Move(Vector2 point, int finger = 0) { }
    public void Release(int finger = 0) { }

    /// As arrow keys and stick do; zero lets go.
    public void Steer(Vector2 direction) { }
}
