using System.Numerics;

namespace Dunefall.Game.Core.Session;

/// Shows the player how he steers.
public interface IDrawnJoystick
{
    void MoveJoystick(Vector2 direction);
    void FadeJoystick();
}
